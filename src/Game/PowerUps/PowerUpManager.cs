namespace Kettlorum.Game;

/// <summary>The power-ups that the player takes into the day. So far none.</summary>
public sealed partial class PowerUpManager : OnePerGame<PowerUpManager>
{
    /// <summary>One id for each of the three places.</summary>
    public string[] GetSelectionValues() => ["none", "none", "none"];
}
