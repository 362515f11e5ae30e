namespace Kettlorum.Game.Interface;

/// <summary>No popup at all, only its place: it lies over everything and takes the taps, while something is prepared behind it.</summary>
public sealed class PopupFake : UiPopup
{
    SceneObject? logo;

    public static void Build(SceneObject root)
    {
        root.Add(Anchored.ToAllEdges());
        root.Add<Touchable>();
        var logo = root.Child("logo", static logo => logo.Box().Picture("interface/map/title", 560));
        logo.Active = false;
        root.Add(new PopupFake { logo = logo });
    }

    public void SetLogo(bool active) => logo?.Active = active;

    /// <summary>It never enters, so nobody is told of it.</summary>
    protected override void Started() { }

    protected override void OnStateEnter(string name) { }
}
