namespace Kettlorum.Game;

/// <summary>
/// The result of a day on the road that was won. Its money comes twice: as coins for better machines, and as fuel for the race. Both are the player's
/// already (<see cref="TruckResult"/>).
/// </summary>
public sealed class PopupDayCompletedFoodtruck : UiDialog
{
    const float CountSeconds = 1, NextRuleSeconds = .75f;

    readonly TruckResult result = TruckResult.Latest ?? throw new InvalidOperationException("No day was won on the road.");

    RTFRulesPanelPostgame brief_targets = null!;
    SceneObject star = null!;
    Counter digits_score = null!, fuel_score_txt = null!;
    Button btn_next = null!;
    SceneObject truck = null!;
    SoundSource? audio_counter;

    public PopupDayCompletedFoodtruck() => exit_id = "next";

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.CoinsFTR, CurrencyId.FuelFTR));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        Build();
        Enter();
    }

    void Build()
    {
        var (day, seat) = (LevelManagerFoodtruck.instance.GetLevel(result.Day)!, GenericLogic.instance.GetLogicPlayer(OmniPlayer.Human)!);
        Object.Reward(540, at: new(130, -44))
            .Ribbon(new("level_completed", ("[1]", $"{result.Day}")))
            .Foot(foot => foot.Push().Next("ftr_day_next", () => OnClick("next"), icon: "arrow", height: 76).Named("next").Keep(out btn_next).Push())
            .Well(well => well.Row(row => row
                .Text("ftr_day_today", 22).Push()
                .Picture("truck-coin", 38).Count(0, 32).Keep(out digits_score).Gap(14)
                .Picture("truck-fuel", 38).Count(0, 32).Keep(out fuel_score_txt)))
            .RulesAfter(day, seat, 440).Keep(out brief_targets);
        star = Object.Find("panel")!.Picture("interface/kit/star-big-empty", 150);
        star.Add(new Anchored { Top = -172 });
        star.SiblingIndex = 0;
        btn_next.Interactable = false;
        btn_next.Object.Add(new Group { Opacity = 0 });
        truck = Object.Child("truck", TruckLook.BuildTruck, new(-366, 2));
        truck.Scale = new(1.45f);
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
        fuel_score_txt.RunTo(result.Score, CountSeconds).Real();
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
        result.Wage[0].Fly(digits_score.Object.WorldPosition);
        yield return Wait.RealSeconds(.7f);
        FillUp();
        result.Wage[1].Fly(fuel_score_txt.Object.WorldPosition);
        yield return Wait.RealSeconds(.8f);
        btn_next.Interactable = true;
        btn_next.Object.FadeTo(1, .3f);
        DayKind.Today.TellResult(result.Day, result.Score, stars: 1);
    }

    /// <summary>Cans fly into the truck.</summary>
    void FillUp()
    {
        const int cans = 6;
        for (var i = 0; i < cans; i++)
        {
            var can = Object.Child("can", static can => can.Picture("truck-fuel", 36), Object.ToLocal(fuel_score_txt.Object.WorldPosition));
            can.FlyTo(truck.WorldPosition, i * 2).Then(() =>
            {
                truck.Need<TruckPicture>().Load();
                SoundManager.instance.PlayFx("pick-coin");
            });
        }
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

    /// <summary>Whoever closes the game in the middle has it all.</summary>
    protected override void Destroyed()
    {
        base.Destroyed();
        audio_counter?.Stop();
        foreach (var prize in result.Wage) prize.Settle();
        if (TimeManager.Exists) TimeManager.instance.SetSpeed(1);
    }
}
