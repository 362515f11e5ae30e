namespace Kettlorum.Game;

/// <summary>The news of the cafes. So far there are none.</summary>
public sealed class BillboardManager : OnePerGame<BillboardManager>
{
    /// <summary>There is something that the player has not read yet.</summary>
    public bool IsNewVersion() => false;
}
