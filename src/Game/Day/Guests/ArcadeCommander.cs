namespace Kettlorum.Game;

/// <summary>Sends those who want to play from one attraction to the next.</summary>
public sealed partial class ArcadeCommander : CustomerCommander
{
    /// <summary>Null where no loaded scene has one.</summary>
    public static ArcadeCommander? instance => Scenes.Find<ArcadeCommander>();

    public void OpenTheGates() { }

    /// <summary>The day goes on after its end.</summary>
    public void ReOpenTheGates() { }
}
