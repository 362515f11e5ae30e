namespace Kettlorum.Game.Economy;

/// <summary>
/// Reads the spots from content/spots, which contains a file for each cafe, and one for what all cafes have.
/// </summary>
static class SpotTable
{
    /// <param name="Stages">
    /// The cafes that have these spots. The player has a separate level of each spot in each cafe.
    /// </param>
    /// <param name="Spots">The spots, in the order in which they are shown and given to the player.</param>
    /// <param name="FirstPlace">
    /// The position of the first of these spots in a cafe's list. It's greater than 0 in common.json, whose spots come
    /// after a cafe's own.
    /// </param>
    sealed record File(StageId[] Stages, Spot[] Spots, int FirstPlace = 0);

    /// <param name="Id">Must never change, because saves contain it.</param>
    /// <param name="Text">
    /// The text identifier of the name. With "_desc" and the level added, it's the identifier of a level's description.
    /// </param>
    /// <param name="Levels">
    /// The price of each level, starting with level 1. At level 0, the player doesn't have the spot.
    /// </param>
    /// <param name="StartLevel">The level in a new game.</param>
    /// <param name="Machine">
    /// What the machine makes. Depending on what the spot is, only one of this, <paramref name="Attraction"/>,
    /// <paramref name="Wifi"/> and <paramref name="Buffs"/> has a value.
    /// </param>
    /// <param name="Attraction">What an attraction earns.</param>
    /// <param name="Wifi">How good the wifi corner is at each level.</param>
    /// <param name="Buffs">The buff that the whole cafe gets at each level.</param>
    sealed record Spot(
        string Id,
        string Text,
        Price[] Levels,
        int StartLevel = 0,
        Production[]? Machine = null,
        Attraction? Attraction = null,
        WifiSpotData.Properties[]? Wifi = null,
        BuffId[]? Buffs = null
    );

    /// <summary>If everything is 0, the level isn't for sale, but is given to the player.</summary>
    /// <param name="TruckCoins">The price on the food truck, which doesn't accept gems.</param>
    sealed record Price(int Coins = 0, int Gems = 0, int DecoTickets = 0, int TruckCoins = 0);

    /// <param name="Output">The dish that is made.</param>
    /// <param name="Input">What the dish is made from.</param>
    /// <param name="Seconds">
    /// How long the machine needs, indexed by level. If this is null, the output is added without delay to a dish that
    /// the cook is carrying.
    /// </param>
    /// <param name="Portions">How many portions are made at a time, indexed by level.</param>
    /// <param name="Needs">What the machine must have ready to be able to add something to a dish.</param>
    /// <param name="Sound">Played while the machine is working.</param>
    sealed record Production(
        string Output,
        string Input = "None",
        float[]? Seconds = null,
        int[]? Portions = null,
        string Needs = "",
        string Sound = ""
    );

    /// <param name="Currency">What the attraction sometimes earns instead of coins.</param>
    /// <param name="Value">The amount of that currency.</param>
    /// <param name="Yes">The number of plays, out of <paramref name="Of"/>, in which that happens.</param>
    /// <param name="Of">The total number of plays that <paramref name="Yes"/> refers to.</param>
    sealed record Attraction(CurrencyId Currency, int Value, int Yes, int Of);

    /// <summary>
    /// Reads all spots. The list starts with an empty spot, because <see cref="SpotManager.EvalDefaultRecipes"/> skips
    /// the first entry.
    /// </summary>
    internal static List<SpotDTO> Read() =>
        [
            new SpotDTO(),
            .. Content
                .ReadAll<File>("spots")
                .SelectMany(static file =>
                    file.Spots.Select((spot, i) => Make(spot, file.Stages, file.FirstPlace + i))
                ),
        ];

    static SpotDTO Make(Spot spot, StageId[] stages, int order) =>
        new()
        {
            name = spot.Id,
            string_id = spot.Id,
            order = order,
            name_identifier = spot.Text,
            levels =
            [
                new() { name_identifier = spot.Text },
                .. spot.Levels.Select((price, i) => Level(spot, i + 1, price, stages)),
            ],
            save_groups =
            [
                .. stages.Select(stage => new ItemUpgradeSaveGroup { level = spot.StartLevel, stages_id = [stage] }),
            ],
            fab_data = SceneObject.BuildDetached(spot.Id, data => Fill(data, spot)),
        };

    static SpotLevelDTO Level(Spot spot, int level, Price price, StageId[] stages) =>
        new()
        {
            name_identifier = spot.Text,
            desc_identifier = $"{spot.Text}_desc{level}",
            prices =
            [
                .. from stage in stages
                let coins = stage == StageId.FTR && price.TruckCoins > 0 ? price.TruckCoins : price.Coins
                select new SpotLevelPriceDTO(stage, coins, price.Gems, price.DecoTickets),
            ],
        };

    static void Fill(SceneObject data, Spot spot)
    {
        if (spot.Machine is { } machine)
        {
            if (machine.Count(static row => row.Input == "None") > 1)
                throw new InvalidDataException(
                    $"content/spots: '{spot.Id}' has several dishes without an \"input\". Only one is allowed."
                );
            // Otherwise, leftover portions of one dish would block the machine for all other dishes that guests order.
            if (
                machine.Any(static row => row.Portions?.Max() > 1)
                && machine.Count(static row => row.Seconds is not null) > 1
            )
                throw new InvalidDataException(
                    $"content/spots: '{spot.Id}' cooks several dishes, so its \"portions\" must not be greater than 1."
                );
            data.Add(new MachineSpotData { production = [.. machine.Select(Make)] });
        }
        if (spot.Attraction is { } prize)
            data.Add(
                new ServicerSpotData
                {
                    prize = new(prize.Currency, prize.Value),
                    prize_chance = (float)prize.Yes / prize.Of,
                    pick_yes = prize.Yes,
                    pick_total = prize.Of,
                }
            );
        if (spot.Wifi is { } wifi)
            data.Add(new WifiSpotData { properties = [wifi[0], .. wifi] });
        if (spot.Buffs is { } buffs)
            data.Add(new SpotBuffData2 { buff_ids = [BuffId.None, .. buffs] });
    }

    static MachineSpotData.MachineProductionDTO Make(Production production) =>
        new()
        {
            string_input = production.Input,
            string_output = production.Output,
            is_grab_and_serve = production.Seconds is null,
            buffet_requirement = production.Needs,
            prod_times = FromLevelNone(production.Seconds),
            capacities = FromLevelNone(production.Portions),
            sound_prod_loop = production.Sound,
        };

    /// <summary>
    /// Repeats the first figure, because the figures start at level 1, but are looked up from level 0.
    /// </summary>
    static T[] FromLevelNone<T>(T[]? figures) => figures is null ? [] : [figures[0], .. figures];
}
