namespace Kettlorum.Game;

/// <summary>A duel against another player, whose recorded day is played again. So far nobody sits there.</summary>
sealed class RecordedDuel : Duel
{
    internal override ScreenGameLoader.Destination Destination => ScreenGameLoader.Destination.VS;
    internal override string Scene => "GameVS";
}
