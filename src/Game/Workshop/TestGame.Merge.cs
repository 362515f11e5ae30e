namespace Kettlorum.Game;

/// <summary>The merge game's board, as a player's hand knows it.</summary>
public sealed partial class TestGame
{
    /// <summary>Takes hold of something, and lets it go elsewhere.</summary>
    public void Drag(Vector2 from, Vector2 to)
    {
        Pointer.ReportPress(from);
        Frame();
        for (var share = .25f; share <= 1; share += .25f)
        {
            Pointer.ReportMove(Vector2.Lerp(from, to, share));
            Frame();
        }
        Pointer.ReportRelease(to);
        Frame();
        Pointer.ReportLeave();
    }

    /// <summary>Asks the pot for something.</summary>
    public void TapPot() => Tap(MergeMiniGameWindow.instance.GeneratorStatic.Object.WorldPosition);
}
