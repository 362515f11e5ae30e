namespace Kettlorum.Game.Bot;

/// <summary>A bot that practises: it plays a cafe's days again and again, each time as good as its <see cref="AiDifficultyEndlessMode"/> says.</summary>
public sealed class OmniPlayerAI_Endless : OmniPlayerAI
{
    static readonly PerGame<OmniPlayerAI_Endless> usual = new(static () => new());

    /// <summary>Whoever practises now.</summary>
    public static OmniPlayerAI_Endless Usual => usual.Value;

    /// <summary>Stop when the first star was missed; keep the luck from one round to the next; go on to the next day after each round.</summary>
    public bool end_on_lose;
    public bool force_same_seed;
    public bool do_all_levels;

    /// <summary>-1 while his time runs.</summary>
    public int money_at_time_limit { get; private set; } = -1;

    public OmniPlayerAI_Endless()
    {
        consumer_tag_id = Human.consumer_tag_id;
        spot_suffix = "";
    }

    AiDifficultyEndlessMode? difficultyEndlessMode => difficulty as AiDifficultyEndlessMode;

    /// <summary>Guests order as they would from the player.</summary>
    public override void PrepareData()
    {
        base.PrepareData();
        if (DayKind.Today.MenuSeed is { } menu)
        {
            random_menu = new(menu);
            random_menu_size = new(menu);
        }
    }

    public override void InitLogic()
    {
        base.InitLogic();
        money_at_time_limit = -1;
    }

    public override void OnTrackComplete(TrackerLogic tracker)
    {
        if (tracker.trigger_id == "stop-game-timeout")
            NoteMoney();
        else
            base.OnTrackComplete(tracker);
    }

    /// <summary>Time is up, or the last guest has left before.</summary>
    internal void NoteMoney()
    {
        if (money_at_time_limit < 0)
            money_at_time_limit = GenericLogic.instance.GetLogicPlayer(this)?.MoneyGame ?? 0;
    }

    /// <summary>From the first step on.</summary>
    public void Restart(bool allDays)
    {
        AIReset();
        difficultyEndlessMode?.Reset();
        do_all_levels = allDays;
    }

    public bool ShouldEnd() => end_on_lose && money_at_time_limit < DayKind.Today.Targets[0];

    /// <summary>The next day is another step of the same round. False when a round is over and nothing follows.</summary>
    public bool GoOn()
    {
        if (ShouldEnd() || difficultyEndlessMode is not { } steps)
            return false;
        if (!steps.Next())
        {
            randomizeSeed = false;
            return true;
        }
        randomizeSeed = !force_same_seed;
        if (!do_all_levels || LevelManager.instance.GetStage() is not { } cafe)
            return true;
        if (cafe.Day + 1 >= cafe.level_data.levels.Length)
            return false;
        cafe.Day++;
        return true;
    }
}
