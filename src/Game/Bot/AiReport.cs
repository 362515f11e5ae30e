namespace Kettlorum.Game.Bot;

/// <summary>
/// Counts the dishes that were not served before their guests left angrily. The game never reads this: it's meant for
/// adjusting the bots.
/// </summary>
sealed class AiReport
{
    readonly OrderedDictionary<string, int> ordersFailed = [];

    internal void OnOrderFailed(string product) => ordersFailed[product] = ordersFailed.GetValueOrDefault(product) + 1;

    public int GetOrdersFailedCount() => ordersFailed.Values.Sum();

    public string GetOrdersFailedReport() =>
        string.Concat(ordersFailed.Select(static row => $" - {row.Key}: {row.Value} \n"));

    public string GetReport() => $"Orders Failed: {GetOrdersFailedCount()} \n{GetOrdersFailedReport()}";
}
