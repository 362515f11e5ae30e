namespace Kettlorum.Game.Minigames;

/// <summary>The contents of a title page that looks like a stall (see <see cref="StallFront"/>).</summary>
/// <param name="Ground">
/// The path of the background picture. It has to fill any window, and stays visible during the game.
/// </param>
/// <param name="Rules">The pages of rules, each with a picture that is 500 units wide and the text below it.</param>
/// <param name="Display">Builds what's on the counter.</param>
public sealed record Stall(string Ground, (Template Picture, string Text)[] Rules, Template Display);
