namespace Kettlorum.Game.Interface;

static class Groups
{
    /// <summary>
    /// Shows or hides a group. While hidden, its controls can't be used, and it doesn't block the pointer.
    /// </summary>
    internal static void Reveal(this Group group, bool isVisible)
    {
        group.Opacity = isVisible ? 1 : 0;
        group.Interactable = group.BlocksPointer = isVisible;
    }
}
