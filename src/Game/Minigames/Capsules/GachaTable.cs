namespace Kettlorum.Game.Minigames;

/// <summary>
/// Displays what a capsule may hold and how likely that is, with a row for each kind of prize and a column for each
/// rarity.
/// </summary>
public sealed class GachaTable : Component, ISwitchScreenControl
{
    const float NameWidth = 220;
    const float CellWidth = 110;
    const float RowHeight = 38;

    static readonly OutfitManager.RarityId[] rarities =
    [
        OutfitManager.RarityId.Green,
        OutfitManager.RarityId.Blue,
        OutfitManager.RarityId.Purple,
        OutfitManager.RarityId.Orange,
    ];

    public required Action goBack;

    readonly List<(Label Label, IEnumerable<GachaGame.GachaPrizeDTO> Prizes, OutfitManager.RarityId Rarity)> cells = [];

    protected override void Started()
    {
        Panel
            .Build(Object, 820, 0, new(0, -42))
            .Ribbon("capsule_table")
            .Close(goBack)
            .Named("back")
            .Well(well =>
            {
                // Five capsules at once never contain the same type of prize twice, so their chances are different.
                Row(well, "capsule_one", static (cell, rarity) => cell.Picture(RarityMark.Of(rarity), 40));
                foreach (var kind in GachaManager.instance.Prizes.GroupBy(static prize => prize.Kind))
                    Row(
                        well,
                        new($"capsule_{kind.Key}".ToLowerInvariant()),
                        (cell, rarity) =>
                        {
                            cell.Text("", 21).Get(out Label label);
                            cells.Add((label, kind, rarity));
                        }
                    );
            });
        OnFocus();
    }

    /// <summary>
    /// Shows the current chances. They change when the player wins the season's suit, or when a season ends.
    /// </summary>
    public void OnFocus()
    {
        var all = GachaManager.instance.Prizes.Sum(static prize => prize.weight);
        foreach (var (label, prizes, rarity) in cells)
            label.Text = Percent(prizes.Sum(prize => prize.weight * prize.ChanceOf(rarity)) / all);
    }

    public void OnLoseFocus() { }

    static void Row(Box well, Words name, Action<Box, OutfitManager.RarityId> fill) =>
        well.Row(
            row =>
            {
                row.Piece("name", NameWidth, RowHeight, place => place.Read(name, 21, -NameWidth / 2, align: 0));
                foreach (var rarity in rarities)
                    row.Piece($"{rarity}", CellWidth, RowHeight, place => fill(place.Box(), rarity));
            },
            height: RowHeight
        );

    static string Percent(float share) => share == 0 ? "–" : Numbers.Percent(share);
}
