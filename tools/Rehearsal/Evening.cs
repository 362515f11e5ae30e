namespace Kettlorum.Tools;

/// <summary>An evening in the shop, after a day.</summary>
/// <param name="IsNews">Something has come within his reach with the day's money.</param>
/// <param name="Learned">Coins spent on skills.</param>
/// <param name="Purse">Coins left after that.</param>
/// <param name="Moves">He has paid for the next cafe.</param>
sealed record Evening(int Day, bool IsNews, string[] Bought, int Learned, int Purse, bool Moves = false);
