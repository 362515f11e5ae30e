using static Kettlorum.Game.Minigames.GachaManager;

namespace Kettlorum.Game.Minigames;

/// <summary>The contents of the capsule machine, as read from content/capsules.json.</summary>
/// <param name="Prizes">What a capsule may hold.</param>
/// <param name="Keychains">
/// All keychains. The album sorts them by rarity. Keychains of the same rarity keep this order.
/// </param>
/// <param name="Seasons">The seasons of the machine. Each has a suit of its own.</param>
/// <param name="FirstSeason">The season that's selected when the game starts.</param>
sealed record CapsuleTable(
    GachaGame.GachaPrizeDTO[] Prizes,
    CapsuleTable.Keychain[] Keychains,
    CapsuleTable.Season[] Seasons,
    GachaEvent FirstSeason
)
{
    /// <param name="Name">Must never change, because saves contain it.</param>
    /// <param name="Charm">
    /// Picture of the charm that hangs from the keychain's ring, as a path below content/art.
    /// </param>
    internal sealed record Keychain(string Name, string Charm, RarityId Rarity);

    /// <param name="Id">Must never change, because saves contain it.</param>
    /// <param name="Timer">The timer event that defines when the season is active.</param>
    /// <param name="Title">The ID of the text with the season's name.</param>
    /// <param name="Boy">The season's suit for boys.</param>
    /// <param name="Girl">The season's suit for girls.</param>
    /// <param name="Turns">The number of turns that guarantee the suit.</param>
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
