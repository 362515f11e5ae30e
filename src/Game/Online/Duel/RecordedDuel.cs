namespace Kettlorum.Game.Online;

/// <summary>A duel against another player's recorded day.</summary>
sealed class RecordedDuel : Duel
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.VS;
    internal override string Scene => "GameVS";
    internal override IReadOnlyList<OmniPlayer> Players => [OmniPlayer.Human, Rival];

    internal override DuelLogic MakeDuel() => new GameLogicVS();
}
