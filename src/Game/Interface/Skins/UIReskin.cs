namespace Kettlorum.Game;

/// <summary>Dresses up a window for an occasion. So far there is nothing to put on.</summary>
public sealed class UIReskin : Component
{
    /// <summary>A skin that there is not changes nothing.</summary>
    public void ActivateSkin(string id) { }
}
