namespace Kettlorum.Game.PowerUps;

/// <summary>The kinds of power-ups, and what a new player has. Read from content/powerups.json.</summary>
static class PowerUpTable
{
    /// <param name="Codes">Its names in the prizes of the mini-games and of the duels.</param>
    /// <param name="Icon">The name of the power-up's picture in content/art/interface/icons.</param>
    /// <param name="Sound">The sound that is played when the player uses it.</param>
    /// <param name="Stock">How many of them a new player has.</param>
    /// <param name="Gems">The price of another one, in gems.</param>
    /// <param name="Cooldown">Seconds from the end of its effect until it can be used again.</param>
    /// <param name="Duration">Seconds for which it is active.</param>
    sealed record Row(
        string Id,
        string[] Codes,
        string Icon,
        string Sound,
        int Stock,
        int Gems,
        int Cooldown,
        float Duration
    );

    sealed record Place(string Value, bool Unlocked);

    sealed record Table(Row[] PowerUps, Place[] Places, int[] PlaceGems);

    static readonly Table table = Content.Table<Table>("powerups.json");

    internal static IEnumerable<string> Ids => table.PowerUps.Select(static row => row.Id);

    /// <summary>Returns the ID of the power-up with this code, or null if the code belongs to another prize.</summary>
    internal static string? FindByCode(string code) => Array.Find(table.PowerUps, row => row.Codes.Contains(code))?.Id;

    internal static List<PowerUpDTO> Kinds() =>
        [
            .. table.PowerUps.Select(static row => new PowerUpDTO(row.Id, row.Stock)
            {
                name_identifier = $"pu_{row.Id}",
                desc_identifier = $"pu_{row.Id}_desc",
                error_identifier = row.Id == "fast_forward" ? "" : $"pu_{row.Id}_error",
                sound_on_active = row.Sound,
                price = InGems(row.Gems),
            }),
        ];

    internal static PowerUpManager.SelectionDTO[] Places() =>
        [
            .. table.Places.Select(
                static (place, slot) => new PowerUpManager.SelectionDTO(slot, place.Value, place.Unlocked)
            ),
        ];

    internal static BalanceManager.CurrencySTO[] PlacePrices() => Array.ConvertAll(table.PlaceGems, InGems);

    /// <summary>Returns the templates that a level needs, for each kind of power-up.</summary>
    internal static PowerUpIngameDTO[] Templates() =>
        Array.ConvertAll(
            table.PowerUps,
            static row => new PowerUpIngameDTO(
                row.Id,
                root =>
                {
                    var logic = root.Add(LogicOf(row.Id));
                    logic.cooldown = row.Cooldown;
                    logic.duration = row.Duration;
                },
                EffectOf(row.Id, isOwn: true),
                EffectOf(row.Id, isOwn: false)
            )
        );

    static ManualPowerUp LogicOf(string id) =>
        id switch
        {
            "combo_freeze" => new ComboFreezePowerUp(),
            "deus_ex_machina" => new DeusExMachinaPowerUp(),
            "happy_bomb" => new HappyBombPowerUp(),
            "fast_forward" => new FastForwardPowerUp(),
            _ => throw Unknown(id),
        };

    /// <param name="isOwn">
    /// If true, the power-up belongs to the human player. The rival has no combo bar that could freeze, and no
    /// button that a bomb could hop out of.
    /// </param>
    static Template? EffectOf(string id, bool isOwn) =>
        id switch
        {
            "combo_freeze" => isOwn ? ComboFreezeFX.Build : null,
            "deus_ex_machina" => DeusExMachinaFX.Build,
            "happy_bomb" => root => root.Add(new HappyBombFX { HasButton = isOwn }),
            "fast_forward" => static root => root.Add(new FastForwardFX()),
            _ => throw Unknown(id),
        };

    static InvalidDataException Unknown(string id) => new($"powerups.json: no code implements the power-up '{id}'.");

    internal static List<SpriteDict.SpriteDictDTO> Icons() =>
        [
            .. table.PowerUps.Select(static row => new SpriteDict.SpriteDictDTO(
                row.Id,
                Pictures.Get(Pieces.ArtOf(row.Icon))
            )),
        ];

    /// <summary>Returns the name of a power-up's picture in content/art/interface/icons.</summary>
    internal static string IconOf(string id) =>
        Array.Find(table.PowerUps, row => row.Id == id)?.Icon
        ?? throw new ArgumentException($"There is no power-up '{id}'.", nameof(id));

    static BalanceManager.CurrencySTO InGems(int gems) => new(CurrencyId.Gems, gems);
}
