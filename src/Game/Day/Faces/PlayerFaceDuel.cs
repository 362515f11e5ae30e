namespace Kettlorum.Game.Day;

/// <summary>A player of a duel, in a frame or on the podium.</summary>
public sealed class PlayerFaceDuel : PlayerFaceSelfie
{
    public void Greet() => SetProp("greet", 1);
}
