namespace Kettlorum.Game;

/// <summary>An "i" that explains what it stands beside. So far it has nothing to say.</summary>
public partial class UiInfoButton : Component
{
    public bool IsShow => false;

    public void OnClick() { }
    public void Hide() { }
}
