namespace Kettlorum.Game.Online;

/// <summary>A duel against a bot.</summary>
sealed class BotDuel : Duel
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.AI;
    internal override string Scene => "GameAI";
    internal override IReadOnlyList<OmniPlayer> Players => [OmniPlayer.Human, OmniPlayerAI.Rival];

    internal override DuelLogic MakeDuel() => new GameLogicAI();
}
