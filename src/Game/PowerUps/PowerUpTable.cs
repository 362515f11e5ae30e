namespace Kettlorum.Game.PowerUps;

/// <summary>What there is of power-ups, and what a new player gets: content/powerups.json.</summary>
static class PowerUpTable
{
    /// <param name="Icon">In content/art/interface/icons.</param>
    /// <param name="Sound">When the player fires it.</param>
    /// <param name="Stock">Of a new player.</param>
    /// <param name="Gems">For one more.</param>
    /// <param name="Cooldown">Seconds from its end until it can be fired again.</param>
    /// <param name="Duration">Seconds.</param>
    sealed record Row(string Id, string Icon, string Sound, int Stock, int Gems, int Cooldown, float Duration);

    sealed record Place(string Value, bool Unlocked);

    sealed record Table(Row[] PowerUps, Place[] Places, int[] PlaceGems);

    static readonly Table table = Content.Table<Table>("powerups.json");

    internal static IEnumerable<string> Ids => table.PowerUps.Select(static row => row.Id);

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

    /// <summary>What works in a level, for each kind.</summary>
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
            _ => throw new InvalidDataException($"powerups.json: nobody knows what '{id}' does."),
        };

    /// <param name="isOwn">It is the player's. His rival has neither a bar on which ice could lie nor a button out of which a bomb could hop.</param>
    static Template? EffectOf(string id, bool isOwn) =>
        id switch
        {
            "combo_freeze" => isOwn ? ComboFreezeFX.Build : null,
            "deus_ex_machina" => DeusExMachinaFX.Build,
            "happy_bomb" => root => root.Add(new HappyBombFX { HasButton = isOwn }),
            "fast_forward" => static root => root.Add(new FastForwardFX()),
            _ => null,
        };

    internal static List<SpriteDict.SpriteDictDTO> Icons() =>
        [
            .. table.PowerUps.Select(static row => new SpriteDict.SpriteDictDTO(
                row.Id,
                Pictures.Get(Pieces.ArtOf(row.Icon))
            )),
        ];

    /// <summary>The name of a power-up's picture in content/art/interface/icons.</summary>
    internal static string IconOf(string id) =>
        Array.Find(table.PowerUps, row => row.Id == id)?.Icon
        ?? throw new ArgumentException($"There is no power-up '{id}'.", nameof(id));

    static BalanceManager.CurrencySTO InGems(int gems) => new(CurrencyId.Gems, gems);
}
