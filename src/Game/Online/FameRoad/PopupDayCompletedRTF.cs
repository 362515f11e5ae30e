namespace Kettlorum.Game;

/// <summary>The result of a day of the fame road that was won: money that is counted, a star, and a stamp on each rule.</summary>
public sealed class PopupDayCompletedRTF : UiDialog
{
    const float CountSeconds = 1, NextRuleSeconds = .75f;

    readonly FameResult result = FameResult.Latest ?? throw new InvalidOperationException("No day was won on the road.");

    RTFRulesPanelPostgame brief_targets = null!;
    SceneObject star = null!, medal = null!;
    Counter digits_score = null!;
    Button btn_next = null!;
    RewardMinigame ico_token_reward = null!;
    SoundSource? audio_counter;

    public PopupDayCompletedRTF() => exit_id = "next";

    protected override void Started()
    {
        base.Started();
        var cafe = LevelManager.instance.GetStage()!;
        (SaveManager.instance.ShareStage, SaveManager.instance.ShareDay) = (cafe.stage_id, result.Day.level);
        (SocialManager.instance.LastPlayedDay, SocialManager.instance.LastPlayedScore) = (cafe.Day, result.Score);
        GameCenterManager.instance.GC_ReportHighScore(result.Score, cafe.Day, $"{cafe.stage_id}");
        if (cafe.Day + 1 == cafe.DayBest) RTFLevelButton.last_unlocked = cafe.Day;
        Object.Add(new Winnings(saveCloud: false, result.Prizes));
        Build(cafe.Day);
        cafe.Day++;
        Enter();
    }

    void Build(int day)
    {
        Object.Reward(488, at: new(70, -44))
            .Ribbon(new("day_completed", ("[1]", $"{day}")))
            .Foot(foot => foot.Push().Next("day_next", () => OnClick("next"), height: 76, width: 280).Named("next").Keep(out btn_next).Push())
            .Well(well => well.Row(row => row.Text("day_total", 25).Push().Picture("coin", 42).Count(0, 38).Keep(out digits_score)))
            .RulesAfter(result.Day, GenericLogic.instance.GetLogicPlayer(OmniPlayer.Human)!, 440).Keep(out brief_targets);
        star = Object.Find("panel")!.Picture("interface/kit/star-big-empty", 150);
        star.Add(new Anchored { Top = -172 });
        star.SiblingIndex = 0;
        btn_next.Interactable = false;
        btn_next.Object.Add(new Group { Opacity = 0 });
        medal = Object.Child("medal", static medal =>
        {
            medal.Picture("interface/prize/medal-1", 84);
            medal.Box().Speech("fame_record", 170, 17).At(0, 88);
        }, new(404, -30));
        medal.Scale = default;
        ico_token_reward = Object.Child("games", stall => stall.Add(new RewardMinigame(RewardMinigameCD.CompleteDayRTF) { Won = result.Tokens }), new(425, -192)).Need<RewardMinigame>();
        ico_token_reward.ForceCheckActive(result.Tokens is not null);
        Object.Child("cook", static cook => cook.Add(new CheeringCook()), new(-383, -235));
        Party.Build(Object);
    }

    public override bool CanClick() => base.CanClick() && btn_next.Interactable;

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != ENTERED) return;
        Run(Present());
        Run(PresentRules());
    }

    IEnumerator<object?> Present()
    {
        audio_counter = SoundManager.instance.PlayFx("ui-score-counter", loop: true);
        digits_score.RunTo(result.Score, CountSeconds).Real();
        yield return Wait.RealSeconds(CountSeconds);
        audio_counter?.Stop();
        SoundManager.instance.PlayFx("coin-cash");
        yield return Wait.RealSeconds(.5f);
        star.Picture("interface/kit/star-big", star.Size.X).DropIn();
        yield return Wait.RealSeconds(.35f);
        Party.Sparkle(Object, star.WorldPosition);
        SoundManager.instance.PlayFx("ui-star-3");
        yield return Wait.RealSeconds(.65f);
        Party.Begin(Object);
        SoundManager.instance.PlayFx("ui-fanfarre");
        yield return Wait.RealSeconds(1.25f);
        foreach (var prize in result.Found) prize.Fly(digits_score.Object.WorldPosition);
        ico_token_reward.ClaimReward(TrackingAnalManager.SOURCE_RTF);
        if (result.IsRecord) medal.ScaleTo(1, .3f).By(Ease.OutBack).Real();
        yield return Wait.RealSeconds(1);
        btn_next.Interactable = true;
        btn_next.Object.FadeTo(1, .3f);
        DayKind.Today.TellResult(result.Day.level, result.Score, stars: 3);
    }

    IEnumerator<object?> PresentRules()
    {
        foreach (var icon in brief_targets.icon_list)
        {
            icon.ShowTicks(immediate: false, sound: false);
            yield return Wait.RealSeconds(NextRuleSeconds);
        }
    }

    protected override void Answer(string click)
    {
        SaveManager.instance.IsNextLevel = true;
        ScreenGameLoader.Leave();
    }

    protected override void Destroyed()
    {
        base.Destroyed();
        audio_counter?.Stop();
        if (TimeManager.Exists) TimeManager.instance.SetSpeed(1);
    }
}
