namespace Kettlorum.Game.Minigames;

/// <summary>
/// Displays what a capsule may hold and how likely that is, with a row for each kind of prize and a column for each
/// rarity.
/// </summary>
public sealed class GachaTable : Component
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

    protected override void Started()
    {
        var prizes = GachaManager.instance.Prizes;
        var all = prizes.Sum(static prize => prize.weight);
        Panel
            .Build(Object, 820, 0, new(0, -42))
            .Ribbon("capsule_table")
            .Close(goBack)
            .Named("back")
            .Well(well =>
            {
                Row(well, "", static (cell, rarity) => cell.Picture(RarityMark.Of(rarity), 40));
                foreach (var kind in prizes.GroupBy(static prize => prize.Kind))
                    Row(
                        well,
                        new($"capsule_{kind.Key}".ToLowerInvariant()),
                        (cell, rarity) => cell.Text($"{Percent(kind.Sum(prize => ChanceOf(prize, rarity)) / all)}", 21)
                    );
            });
    }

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

    static float ChanceOf(GachaGame.GachaPrizeDTO prize, OutfitManager.RarityId rarity) =>
        prize.IsKeychain ? prize.weight * GachaDTO.ChanceOf((GachaManager.RarityId)rarity)
        : prize.Rarity == rarity ? prize.weight
        : 0;

    static string Percent(float share) => share == 0 ? "–" : Numbers.Percent(share);
}
