namespace Kettlorum.Game;

/// <summary>Lets in those who sit down by themselves.</summary>
public sealed partial class CinemaCommander : CustomerCommander
{
    /// <summary>Null where no loaded scene has one.</summary>
    public static CinemaCommander? instance => Scenes.Find<CinemaCommander>();

    public void OpenTheGates() { }

    /// <summary>The day goes on after its end.</summary>
    public void ReOpenTheGates() { }
}
