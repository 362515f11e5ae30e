namespace Kettlorum.Game;

/// <summary>The result of a day of the fame road that was lost: what went wrong, and another try.</summary>
public sealed class PopupDayFailedRTF : UiDialog
{
    readonly OmniPlayer omniPlayer = OmniPlayer.Human;

    RTFRulesPanelPostgame brief_targets = null!;
    Button btn_back = null!, btn_retry = null!;
    Winnings found = null!;

    public PopupDayFailedRTF() => exit_id = "back";

    protected override void Started()
    {
        base.Started();
        var day = DayKind.Today.Challenge ?? throw new InvalidOperationException("A day was lost on no road.");
        Object.Popup(520)
            .Ribbon("day_failed")
            .Foot(foot => foot
                .Round("home", () => OnClick("back"), Tone.Yellow, 78).Named("back").Keep(out btn_back).Push()
                .Next("day_retry", () => OnClick("retry"), icon: "arrow", width: 300).Named("retry").Keep(out btn_retry))
            .Text("day_failed_caption", 20)
            .Well(well => well.Row(row => row.Text("day_total", 25).Push().Picture("coin", 42).Count(omniPlayer.MoneyGame, 38)))
            .RulesAfter(day, GenericLogic.instance.GetLogicPlayer(omniPlayer)!, 460).Keep(out brief_targets)
            .Gap(44);
        foreach (var button in (ReadOnlySpan<Button>)[btn_back, btn_retry])
        {
            button.Interactable = false;
            button.Object.Add(new Group { Opacity = 0 });
        }
        found = Object.Add(new Winnings(saveCloud: false, FameResult.FoundBy(omniPlayer)));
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
        DayKind.Today.TellResult(DayKind.Today.Day, omniPlayer.MoneyGame, stars: 0);
    }

    protected override void Answer(string click)
    {
        SaveManager.instance.IsRetryLevel = click == "retry";
        ScreenGameLoader.Leave();
    }
}
