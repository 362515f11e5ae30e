namespace Kettlorum.Game.Foodtruck;

/// <summary>The result of a lost day on the truck's road.</summary>
public sealed class PopupDayFailedFoodtruck : DayLostWindow
{
    private protected override void Build() =>
        Object
            .Popup(560)
            .Ribbon("level_failed")
            .Footer(foot =>
                foot.Button("ftr_day_road", () => OnClick("back"), icon: "home", height: 66, width: 210)
                    .Named("back")
                    .Spring()
                    .Next("ftr_day_retry", () => OnClick("retry"), icon: "arrow", height: 66, width: 232)
                    .Named("retry")
            )
            .Text("ftr_day_failed_caption", 20)
            .Well(static well =>
                well.Row(static row =>
                    row.Text("ftr_day_today", 22).Spring().Picture("truck-coin", 38).Count(Loser.MoneyGame, 32)
                )
            )
            .RulesAfter(DayKind.Today.Challenge!, GenericLogic.instance.GetLogicPlayer(Loser)!, 460)
            .Gap(44);
}
