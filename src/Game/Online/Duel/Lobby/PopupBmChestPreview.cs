namespace Kettlorum.Game.Online;

/// <summary>Shows what a chest of the season may contain.</summary>
public sealed class PopupBmChestPreview : UiDialog
{
    /// <summary>
    /// Where the items fly to, in the coordinates of <see cref="DuelStage.At"/>: an arc from left to right, then the
    /// middle.
    /// </summary>
    static readonly (float X, float Y)[] places =
    [
        (261, 398),
        (215, 262),
        (404, 158),
        (734, 158),
        (923, 262),
        (877, 398),
        (442, 318),
        (696, 318),
        (569, 230),
    ];

    int rank = 1;

    public void SetData(int rank) => this.rank = rank;

    protected override void Started()
    {
        base.Started();
        Object
            .DimScreen(forReward: true)
            .Round(Pieces.Kit + "close", () => OnClick("close"), Tone.Red)
            .Named("close")
            .Anchor(right: 22, top: 22);
        Object.Picture(Pieces.Kit + "rays", 1400, y: -100);
        Object.Picture($"interface/prize/medal-{rank}", 62, y: 238);
        var prizes = VS_SaveSystem.instance.GetTournamentChestPossiblePrizes(rank)?.prizes ?? [];
        foreach (var (i, prize) in prizes.Where(static prize => prize.max > 0).Take(places.Length).Index())
        {
            var item = Object.Place(prize.unit, new(0, -160));
            item.Picture(Picture(prize), 74);
            var (min, max) = prize.Range;
            item.Display(
                $"{(min == max ? $"x{Numbers.Format(min)}" : $"{Numbers.Format(min)} - {Numbers.Format(max)}")}",
                24,
                y: -58
            );
            item.Scale = default;
            item.MoveTo(DuelStage.At(places[i].X, places[i].Y), .3f)
                .WithEase(Ease.OutBack)
                .Delay(.05f * i)
                .InRealTime();
            item.ScaleTo(1, .3f).WithEase(Ease.OutBack).Delay(.05f * i).InRealTime();
        }
        Object.Picture(PrizeChest.Podium[Math.Clamp(rank, 1, 3) - 1].Open, 210, y: -160);
        Enter();
        SoundManager.instance.PlayFx("ui-chest-open");
    }

    static string Picture(VS_SaveSystem.PresetsArray.PresetDTO.PrizeDTO prize) =>
        prize.IsCurrency(out var currency) ? CurrencyIcons.Of(currency)
        : prize.IsPowerUp(out var power) ? PowerUpTable.IconOf(power)
        : "gift";
}
