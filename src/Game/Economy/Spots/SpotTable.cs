namespace Kettlorum.Game.Economy;

/// <summary>What a designer writes about spots: content/spots/*.json, one file for each cafe and one for what all cafes have.</summary>
static class SpotTable
{
    /// <param name="Stages">Each has its own level of all that follows.</param>
    /// <param name="Spots">In the order in which they are shown and given.</param>
    /// <param name="FirstPlace">The place of the first in that order, for what comes after a cafe's own.</param>
    sealed record File(StageId[] Stages, Spot[] Spots, int FirstPlace = 0);

    /// <param name="Id">Fixed, for saves know it.</param>
    /// <param name="Text">The text id of its name. Each level's description adds "_desc" and the level.</param>
    /// <param name="Levels">From level 1 on; level 0 is not to have it.</param>
    /// <param name="StartLevel">What a new player has.</param>
    /// <param name="Machine">Of a machine, what it makes. Of the following, a spot has one at most.</param>
    /// <param name="Attraction">Of an attraction, what it earns.</param>
    /// <param name="Wifi">Of the wifi corner, how good it is at each level.</param>
    /// <param name="Buffs">Of what helps everywhere, the buff of each level.</param>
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

    /// <summary>What costs nothing is not for sale: it is given.</summary>
    /// <param name="TruckCoins">On the truck, where gems are not taken.</param>
    sealed record Price(int Coins = 0, int Gems = 0, int DecoTickets = 0, int TruckCoins = 0);

    /// <param name="Output">The dish.</param>
    /// <param name="Input">What it is made of.</param>
    /// <param name="Seconds">By level. Without them, it is added to the dish in the cook's hands, in no time.</param>
    /// <param name="Portions">By level.</param>
    /// <param name="Needs">What must be ready there for that.</param>
    /// <param name="Sound">While it works.</param>
    sealed record Production(
        string Output,
        string Input = "None",
        float[]? Seconds = null,
        int[]? Portions = null,
        string Needs = "",
        string Sound = ""
    );

    /// <param name="Currency">What it may pay in place of coins.</param>
    /// <param name="Value">How much.</param>
    /// <param name="Yes">How often.</param>
    /// <param name="Of">In how many plays.</param>
    sealed record Attraction(CurrencyId Currency, int Value, int Yes, int Of);

    /// <summary>Nothing comes first: the first entry never teaches a recipe.</summary>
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
            fab_data = SceneObject.Sample(spot.Id, data => Fill(data, spot)),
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
                    $"content/spots: '{spot.Id}' makes two dishes of nothing. One of them needs an \"input\"."
                );
            // What is left of one dish would keep off all others that guests want.
            if (
                machine.Any(static row => row.Portions?.Max() > 1)
                && machine.Count(static row => row.Seconds is not null) > 1
            )
                throw new InvalidDataException(
                    $"content/spots: '{spot.Id}' cooks several dishes, so it makes one portion at a time."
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

    /// <summary>Figures begin with level 1, and are looked up from level 0.</summary>
    static T[] FromLevelNone<T>(T[]? figures) => figures is null ? [] : [figures[0], .. figures];
}
