namespace Kettlorum.Game.Interface;

static class Groups
{
    /// <summary>Sight and touch together: what cannot be seen is neither used nor in the way.</summary>
    internal static void Reveal(this Group group, bool isSeen)
    {
        group.Opacity = isSeen ? 1 : 0;
        group.Interactable = group.BlocksPointer = isSeen;
    }
}
