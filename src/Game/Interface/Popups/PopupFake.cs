namespace Kettlorum.Game.Interface;

/// <summary>
/// An invisible cover that blocks the pointer while something is prepared behind it. It isn't a real popup.
/// </summary>
public sealed class PopupFake : UiPopup
{
    SceneObject? logo;

    public static void Build(SceneObject root)
    {
        root.Add(Anchored.ToAllEdges());
        root.Add<Touchable>();
        var logo = root.AddChild("logo", static logo => logo.Box().Picture("interface/map/title", 560));
        logo.Active = false;
        root.Add(new PopupFake { logo = logo });
    }

    public void SetLogo(bool active) => logo?.Active = active;

    /// <summary>Left empty, because this cover must neither open like a popup nor be registered as one.</summary>
    protected override void Started() { }

    protected override void OnStateEnter(string name) { }
}
