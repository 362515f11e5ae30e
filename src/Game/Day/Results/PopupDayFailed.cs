namespace Kettlorum.Game;

/// <summary>The result of a day that was lost: how far the player came, and another try.</summary>
public sealed class PopupDayFailed : UiDialog
{
    readonly OmniPlayer omniPlayer = OmniPlayer.Human;
    LevelManager.StageDTO cafe = null!;
    SceneObject prize_panel = null!;
    Winnings found = null!;
    Button btn_back = null!, btn_retry = null!;

    public PopupDayFailed() => exit_id = "back";

    /// <summary>More time is offered before, by <see cref="PopupDayTimeByGems"/>: here it changes nothing.</summary>
    public void SetOfferExtraTime(int offer_extra_time, Action<float, float>? on_continue) { }

    protected override void Started()
    {
        base.Started();
        cafe = LevelManager.instance.GetStage() ?? throw new InvalidOperationException("A day was lost in no cafe.");
        Build();
        Enter();
    }

    void Build()
    {
        var day = cafe.GetLevel(-1) ?? throw new InvalidOperationException($"{cafe.stage_id} has no day {cafe.Day}.");
        Object.Popup(520)
            .Ribbon("day_failed")
            .Foot(foot => foot
                .Round("home", () => OnClick("back"), Tone.Yellow, 78).Named("back").Keep(out btn_back).Push()
                .Next("day_retry", () => OnClick("retry"), icon: "arrow", width: 300).Named("retry").Keep(out btn_retry))
            .Text("day_failed_caption", 20)
            .Well(well => well.Row(row => row.Text("day_total", 25).Push().Picture("coin", 46).Count(omniPlayer.MoneyGame, 40)))
            .Row(goals => goals.Goals(day.GetTargets(), cafe.GetStarsAtLevel_Special(cafe.Day)));
        ShowPrizes();
        foreach (var button in (ReadOnlySpan<Button>)[btn_back, btn_retry])
        {
            button.Interactable = false;
            button.Object.Add(new Group { Opacity = 0 });
        }
    }

    /// <summary>Hardly ever is there anything, and then the player keeps it.</summary>
    void ShowPrizes()
    {
        CurrencySTO[] sums = [new(CurrencyId.Gems, omniPlayer.MoneyGemsGame), new(CurrencyId.Ingredients, omniPlayer.MoneySuppliesGame)];
        found = Object.Add(new Winnings(saveCloud: false, [.. sums.SelectMany(static sum => Prize.Of(sum))]));
        Object.Box().Row(prizes =>
        {
            foreach (var sum in sums)
                if (sum.value > 0) prizes.Picture(CurrencyIcons.Of(sum.currency_id), 40).Display($"{sum.value}");
        }).Keep(out prize_panel).At(0, 290);
    }

    IEnumerator<object?> Present()
    {
        foreach (var prize in found.Prizes) prize.Fly(prize_panel.WorldPosition);
        if (found.Prizes.Count > 0) SoundManager.instance.PlayFx("pick-gem");
        yield return Wait.Seconds(found.Prizes.Count > 0 ? 1.5f : 1);
        foreach (var button in (Button[])[btn_back, btn_retry])
        {
            button.Interactable = true;
            button.Object.FadeTo(1, .3f);
        }
        DayKind.Today.TellResult(cafe.Day, omniPlayer.MoneyGame, stars: 0);
    }

    public override bool CanClick() => base.CanClick() && btn_retry.Interactable;

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED) Run(Present());
    }

    protected override void Answer(string click)
    {
        SaveManager.instance.IsRetryLevel = click == "retry";
        ScreenGameLoader.Leave();
    }
}
