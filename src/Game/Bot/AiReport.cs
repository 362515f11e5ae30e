namespace Kettlorum.Game.Bot;

/// <summary>Which dishes a bot did not bring before their guests had left in a rage. For whoever trains bots: the game itself never reads it.</summary>
sealed class AiReport
{
    readonly OrderedDictionary<string, int> ordersFailed = [];

    internal void OnOrderFailed(string product) => ordersFailed[product] = ordersFailed.GetValueOrDefault(product) + 1;

    public int GetOrdersFailedCount() => ordersFailed.Values.Sum();

    public string GetOrdersFailedReport() =>
        string.Concat(ordersFailed.Select(static row => $" - {row.Key}: {row.Value} \n"));

    public string GetReport() => $"Orders Failed: {GetOrdersFailedCount()} \n{GetOrdersFailedReport()}";
}
