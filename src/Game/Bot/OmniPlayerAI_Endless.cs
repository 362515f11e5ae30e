namespace Kettlorum.Game.Bot;

/// <summary>
/// A bot that plays a cafe's days over and over. <see cref="AiDifficultyEndlessMode"/> decides how good it is each
/// time.
/// </summary>
public sealed class OmniPlayerAI_Endless : OmniPlayerAI
{
    static readonly PerGame<OmniPlayerAI_Endless> current = new(static () => new());

    /// <summary>The bot that is practising.</summary>
    public static OmniPlayerAI_Endless Current => current.Value;

    /// <summary>If true, the practice ends when the bot misses the first star.</summary>
    public bool end_on_lose;

    /// <summary>If true, every round uses the same seed.</summary>
    public bool force_same_seed;

    /// <summary>
    /// If true, the bot moves on to the next day after each round, instead of repeating the same one.
    /// </summary>
    public bool do_all_levels;

    /// <summary>What the bot had earned when the time was up. -1 until then.</summary>
    public int money_at_time_limit { get; private set; } = -1;

    public OmniPlayerAI_Endless()
    {
        consumer_tag_id = Human.consumer_tag_id;
        spot_suffix = "";
    }

    AiDifficultyEndlessMode? difficultyEndlessMode => difficulty as AiDifficultyEndlessMode;

    /// <inheritdoc cref="AiDifficultyEndlessMode.Timescale"/>
    internal float Timescale => difficultyEndlessMode?.Timescale ?? 1;

    /// <summary>Makes guests order the same dishes as they would from the player.</summary>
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
            StoreMoneyAtTimeLimit();
        else
            base.OnTrackComplete(tracker);
    }

    /// <summary>
    /// Stores what the bot has earned. Called when the time is up, or when the last guest has left before that.
    /// </summary>
    internal void StoreMoneyAtTimeLimit()
    {
        if (money_at_time_limit < 0)
            money_at_time_limit = GenericLogic.instance.GetLogicPlayer(this)?.MoneyGame ?? 0;
    }

    /// <summary>Starts again with the first step of difficulty.</summary>
    public void Restart(bool allDays)
    {
        AIReset();
        difficultyEndlessMode?.Reset();
        do_all_levels = allDays;
    }

    public bool ShouldEnd() => end_on_lose && money_at_time_limit < DayKind.Today.Targets[0];

    /// <summary>
    /// Prepares the next day, with the next step of difficulty. Once all steps have been played, starts a new round.
    /// Returns false if the practice is over.
    /// </summary>
    public bool PrepareNextDay()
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
