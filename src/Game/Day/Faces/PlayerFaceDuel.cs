namespace Kettlorum.Game.Day;

/// <summary>The body of a player in a duel, shown in a frame or on the podium.</summary>
public sealed class PlayerFaceDuel : PlayerFaceSelfie
{
    public void Greet() => SetProp("greet", 1);
}
