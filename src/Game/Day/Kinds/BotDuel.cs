namespace Kettlorum.Game;

/// <summary>A duel against a cook who thinks for himself. So far nobody sits there.</summary>
sealed class BotDuel : Duel
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.AI;
    internal override string Scene => "GameAI";
}
