using static Kettlorum.Game.Minigames.GachaManager;

namespace Kettlorum.Game.Minigames;

/// <summary>What a designer puts into the capsule machine: content/capsules.json.</summary>
/// <param name="Prizes">What a capsule may hold.</param>
/// <param name="Keychains">In the order of the album.</param>
/// <param name="Seasons">Each hides a suit in the machine.</param>
/// <param name="FirstSeason">The one that the player looks at first.</param>
sealed record CapsuleTable(
    GachaGame.GachaPrizeDTO[] Prizes,
    CapsuleTable.Keychain[] Keychains,
    CapsuleTable.Season[] Seasons,
    GachaEvent FirstSeason
)
{
    /// <param name="Name">Fixed, for saves know it.</param>
    /// <param name="Charm">What dangles from it: a drawing below content/art.</param>
    internal sealed record Keychain(string Name, string Charm, RarityId Rarity);

    /// <param name="Id">Fixed, for saves know it.</param>
    /// <param name="Timer">When it is on.</param>
    /// <param name="Title">The text with its name.</param>
    /// <param name="Boy">The suit for a boy.</param>
    /// <param name="Girl">The suit for a girl.</param>
    /// <param name="Turns">How many bring the suit for sure.</param>
    internal sealed record Season(
        GachaEvent Id,
        TimerEvent Timer,
        string Title,
        string Boy,
        string Girl,
        int Turns = 20
    );

    internal static CapsuleTable Read() => Content.Table<CapsuleTable>("capsules.json");

    internal GachaDTO Album =>
        new()
        {
            collection =
            [
                .. Keychains.Select(static item => new GachaLevelDTO
                {
                    name = item.Name,
                    charm = item.Charm,
                    rarity = item.Rarity,
                }),
            ],
        };

    internal GachaManager.GachaGameEvent Events =>
        new([.. Seasons.Select(static season => new GachaManager.GachaGameEvent.GachaEventDTO(season))], FirstSeason);
}
