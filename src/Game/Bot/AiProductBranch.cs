namespace Kettlorum.Game.Bot;

/// <summary>
/// How the bot cooks a dish. Most recipes come from the same chart that the player sees. Those in
/// content/bot_recipes.json replace it, because the chart can't describe dishes that need both hands.
/// </summary>
/// <param name="UsesTwoHands">If true, the cook must have both hands free to start.</param>
/// <param name="IsComplete">If true, the steps include making whatever the machines must have ready.</param>
public sealed record AiProductBranch(
    IReadOnlyList<AiProductBranch.Step> Steps,
    bool UsesTwoHands = false,
    bool IsComplete = false
)
{
    /// <param name="Input">The product that the cook must hold, or "None" for an empty hand.</param>
    /// <param name="Backup">A product that can be used instead of the input. Empty if there is none.</param>
    /// <param name="Buffet">A product that the machine must already have ready. Empty if it needs none.</param>
    /// <param name="Adds">If true, the machine's product is added to the dish that the cook holds.</param>
    public sealed record Step(
        string Input,
        string Output,
        string Machine,
        string Backup = "",
        string Buffet = "",
        bool Adds = false
    );

    sealed record Row(string Product, Step[] Steps, bool TwoHands = false, bool Complete = false);

    static readonly PerGame<Dictionary<string, AiProductBranch>> specialRecipes = new(static () =>
        Content
            .Table<Row[]>("bot_recipes.json")
            .ToDictionary(
                static row => row.Product,
                static row => new AiProductBranch(row.Steps, row.TwoHands, row.Complete)
            )
    );

    public static IReadOnlyDictionary<string, AiProductBranch> SpecialRecipes => specialRecipes.Value;

    /// <summary>Returns null if the bot can't cook the dish.</summary>
    public static AiProductBranch? Of(string product)
    {
        if (SpecialRecipes.TryGetValue(product, out var special))
            return special;
        // Skip recipes in which two steps need an empty hand, because they would take both hands.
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
