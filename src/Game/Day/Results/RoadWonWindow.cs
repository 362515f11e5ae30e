namespace Kettlorum.Game.Day;

/// <summary>
/// The window for a won day that had rules and a sum of money to reach. The money is counted, a star drops,
/// and each rule is stamped.
/// </summary>
public abstract class RoadWonWindow : DayWonWindow
{
    const float NextRuleSeconds = .75f;

    RTFRulesPanelPostgame brief_targets = null!;
    SceneObject star = null!;

    private protected abstract int Day { get; }
    private protected abstract int Score { get; }

    /// <summary>The number of stars that is reported to analytics.</summary>
    private protected abstract int Stars { get; }

    /// <summary>The counters that show <see cref="Score"/>. The one for the day's money comes first.</summary>
    private protected Counter[] Totals { get; set; } = [];

    protected override void Started()
    {
        base.Started();
        Build();
        HideExitButtons("next");
        brief_targets = Object.GetInChildren<RTFRulesPanelPostgame>()!;
        star = Object.Find("panel")!.Picture("interface/kit/star-big-empty", 150);
        star.Add(new Anchored { Top = -172 });
        star.SiblingIndex = 0;
        ResultEffects.Build(Object);
        Enter();
    }

    private protected abstract void Build();

    private protected sealed override IEnumerator<object?> Present()
    {
        var hurry = Object.Add<FastForwardOnPress>();
        StartRoutine(PresentRules());
        BeginToCount(Score, Totals);
        yield return Wait.Seconds(CountSeconds);
        EndCount();
        yield return Wait.Seconds(.5f);
        star.Picture("interface/kit/star-big", star.Size.X).DropIn();
        yield return Wait.Seconds(.35f);
        ResultEffects.EmitSparks(Object, star.WorldPosition);
        SoundManager.instance.PlayFx("ui-star-3");
        yield return Wait.Seconds(.65f);
        ResultEffects.EmitConfetti(Object);
        SoundManager.instance.PlayFx("ui-fanfarre");
        yield return PresentPrizes();
        hurry.Remove();
        ShowExitButtons();
        DayKind.Today.ReportResult(Day, Score, Stars);
    }

    /// <summary>Shows the prizes, which the player already has.</summary>
    private protected abstract IEnumerator<object?> PresentPrizes();

    IEnumerator<object?> PresentRules()
    {
        foreach (var icon in brief_targets.icon_list)
        {
            icon.ShowTicks(immediate: false, sound: false);
            yield return Wait.Seconds(NextRuleSeconds);
        }
    }
}
