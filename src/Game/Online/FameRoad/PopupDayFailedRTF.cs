namespace Kettlorum.Game.Online;

/// <summary>The result of a lost day on the fame road.</summary>
public sealed class PopupDayFailedRTF : DayLostWindow
{
    private protected override void Build() =>
        Object
            .Popup(520)
            .Ribbon("day_failed")
            .Footer(foot =>
                foot.Round("home", () => OnClick("back"), Tone.Yellow, 78)
                    .Named("back")
                    .Spring()
                    .Next("day_retry", () => OnClick("retry"), icon: "arrow", width: 300)
                    .Named("retry")
            )
            .Text("day_failed_caption", 20)
            .Well(static well =>
                well.Row(static row =>
                    row.Text("day_total", 25).Spring().Picture("coin", 42).Count(Loser.MoneyGame, 38)
                )
            )
            .RulesAfter(DayKind.Today.Challenge!, GenericLogic.instance.GetLogicPlayer(Loser)!, 460)
            .Gap(54);
}
