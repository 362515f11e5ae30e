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

    /// <summary>Left empty, so that it never enters and isn't registered as a popup.</summary>
    protected override void Started() { }

    protected override void OnStateEnter(string name) { }
}
