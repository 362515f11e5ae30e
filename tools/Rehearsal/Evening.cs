namespace Kettlorum.Tools;

/// <summary>The shopping after a day.</summary>
/// <param name="IsNews">True if the day's money has brought something new within reach.</param>
/// <param name="Learned">The coins spent on skills.</param>
/// <param name="Balance">The coins that are left after that.</param>
/// <param name="Moves">True if the player has paid for the next cafe.</param>
sealed record Evening(int Day, bool IsNews, string[] Bought, int Learned, int Balance, bool Moves = false);
