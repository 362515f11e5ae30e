namespace Kettlorum.Game.Minigames;

/// <summary>What a game's title page shows, between the awning and the counter of the stall.</summary>
/// <param name="Ground">The background, which is large enough for any window. It stays there during the game.</param>
/// <param name="Rules">The pages of rules, each with a picture that is 500 units wide and the text below it.</param>
/// <param name="Display">Builds what's on the counter.</param>
public sealed record Stall(string Ground, (Template Picture, string Text)[] Rules, Template Display);
