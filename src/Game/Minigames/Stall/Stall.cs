namespace Kettlorum.Game.Minigames;

/// <summary>What a game's title page shows, under the awning of the stall.</summary>
/// <param name="Ground">A picture as large as any window. The game is played on it, too.</param>
/// <param name="Rules">Pages of the board: a picture, 500 units wide, and the text below it.</param>
/// <param name="Display">What stands on the counter.</param>
public sealed record Stall(string Ground, (Template Picture, string Text)[] Rules, Template Display);
