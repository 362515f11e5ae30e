namespace Kettlorum.Game.Bot;

/// <summary>
/// How the bot cooks a dish. Most it reads off the player's chart of recipes; some it knows by heart (content/bot_recipes.json), for the chart
/// does not tell what to do with two hands.
/// </summary>
/// <param name="UsesTwoHands">Begun with empty hands only.</param>
/// <param name="IsComplete">The steps make also what machines must have ready.</param>
public sealed record AiProductBranch(
    IReadOnlyList<AiProductBranch.Step> Steps,
    bool UsesTwoHands = false,
    bool IsComplete = false
)
{
    /// <param name="Input">"None" for an empty hand.</param>
    /// <param name="Backup">Would do as well. Empty for nothing.</param>
    /// <param name="Buffet">Must stand on the machine. Empty for nothing.</param>
    /// <param name="Adds">To the dish that he holds.</param>
    public sealed record Step(
        string Input,
        string Output,
        string Machine,
        string Backup = "",
        string Buffet = "",
        bool Adds = false
    );

    sealed record Row(string Product, Step[] Steps, bool TwoHands = false, bool Complete = false);

    static readonly PerGame<Dictionary<string, AiProductBranch>> byHeart = new(static () =>
        Content
            .Table<Row[]>("bot_recipes.json")
            .ToDictionary(
                static row => row.Product,
                static row => new AiProductBranch(row.Steps, row.TwoHands, row.Complete)
            )
    );

    public static IReadOnlyDictionary<string, AiProductBranch> ByHeart => byHeart.Value;

    /// <summary>Null for a dish that it cannot cook.</summary>
    public static AiProductBranch? Of(string product)
    {
        if (ByHeart.TryGetValue(product, out var known))
            return known;
        // Two beginnings would need two hands.
        var chart = ProductChartManager
            .instance.GetBranchesByProduct(product)
            .Find(static branch => branch.inputs.Count(static input => input == "None") <= 1);
        return chart is null
            ? null
            : new([
                .. chart.inputs.Select(
                    (input, i) =>
                        new Step(
                            input,
                            chart.products[i],
                            chart.machines[i],
                            Buffet: chart.buffet_req[i],
                            Adds: chart.grab_serve[i]
                        )
                ),
            ]);
    }
}
