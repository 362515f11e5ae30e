namespace Kettlorum.Game;

/// <summary>The result of a day on the road that was lost: what went wrong, and another try.</summary>
public sealed class PopupDayFailedFoodtruck : UiDialog
{
    readonly OmniPlayer omniPlayer = OmniPlayer.Human;

    RTFRulesPanelPostgame brief_targets = null!;
    Button btn_back = null!, btn_retry = null!;
    Winnings found = null!;

    static LevelDTOFoodtruck Day => LevelManagerFoodtruck.instance.Today;

    public PopupDayFailedFoodtruck() => exit_id = "back";

    protected override void Started()
    {
        base.Started();
        Object.Popup(560)
            .Ribbon("level_failed")
            .Foot(foot => foot
                .Button("ftr_day_road", () => OnClick("back"), icon: "home", height: 66, width: 210).Named("back").Keep(out btn_back).Push()
                .Next("ftr_day_retry", () => OnClick("retry"), icon: "arrow", height: 66, width: 232).Named("retry").Keep(out btn_retry))
            .Text("ftr_day_failed_caption", 20)
            .Well(well => well.Row(row => row.Text("ftr_day_today", 22).Push().Picture("truck-coin", 38).Count(omniPlayer.MoneyGame, 32)))
            .RulesAfter(Day, GenericLogic.instance.GetLogicPlayer(omniPlayer)!, 460).Keep(out brief_targets)
            .Gap(16);
        foreach (var button in (ReadOnlySpan<Button>)[btn_back, btn_retry])
        {
            button.Interactable = false;
            button.Object.Add(new Group { Opacity = 0 });
        }
        found = Object.Add(new Winnings(saveCloud: false,
            [.. Prize.Of(new(CurrencyId.Gems, omniPlayer.MoneyGemsGame)), .. Prize.Of(new(CurrencyId.Ingredients, omniPlayer.MoneySuppliesGame))]));
        brief_targets.icon_list.ForEach(static icon => icon.ShowTicks(immediate: true, sound: true));
        Enter();
    }

    public override bool CanClick() => base.CanClick() && btn_retry.Interactable;

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name == ENTERED) Run(Present());
    }

    IEnumerator<object?> Present()
    {
        brief_targets.ShowTooltip();
        foreach (var prize in found.Prizes) prize.Fly(default);
        if (found.Prizes.Count > 0) SoundManager.instance.PlayFx("pick-gem");
        yield return Wait.RealSeconds(found.Prizes.Count > 0 ? 1.5f : 1);
        foreach (var button in (Button[])[btn_back, btn_retry])
        {
            button.Interactable = true;
            button.Object.FadeTo(1, .3f);
        }
        DayKind.Today.TellResult(Day.level, omniPlayer.MoneyGame, stars: 0);
    }

    protected override void Answer(string click)
    {
        SaveManager.instance.IsRetryLevel = click == "retry";
        ScreenGameLoader.Leave();
    }
}
