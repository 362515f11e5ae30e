namespace Kettlorum.Game.Day;

/// <summary>Shows the result of a lost day in a cafe, and how far the player came.</summary>
public sealed class PopupDayFailed : DayLostWindow
{
    SceneObject prize_panel = null!;

    private protected override Vector2 PlaceOfFound => prize_panel.WorldPosition;

    /// <summary>
    /// Does nothing, because <see cref="PopupDayTimeByGems"/> has already offered more time before this popup opens.
    /// </summary>
    public void SetOfferExtraTime(int offer_extra_time, Action<float, float>? on_continue) { }

    private protected override void Build()
    {
        var cafe =
            LevelManager.instance.GetStage()
            ?? throw new InvalidOperationException("A day was lost, but the player is in no cafe.");
        var day = cafe.GetLevel(-1) ?? throw new InvalidOperationException($"{cafe.stage_id} has no day {cafe.Day}.");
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
            .Text(
                Loser.failed_rule is { } rule ? new Words($"rule_{rule.ToLowerInvariant()}") : "day_failed_caption",
                20
            )
            .Well(well =>
                well.Row(row => row.Text("day_total", 25).Spring().Picture("coin", 46).Count(Loser.MoneyGame, 40))
            )
            .Row(goals => goals.Goals(day.GetTargets(), cafe.GetStarsAtLevel_Special(cafe.Day)));
        Object
            .Box()
            .Row(static prizes =>
            {
                foreach (var sum in Found)
                    if (sum.value > 0)
                        prizes.Picture(CurrencyIcons.Of(sum.currency_id), 40).Display($"{sum.value}");
            })
            .Get(out prize_panel)
            .At(0, 290);
    }
}
