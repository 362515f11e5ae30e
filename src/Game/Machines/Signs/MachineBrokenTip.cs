namespace Kettlorum.Game.Machines;

/// <summary>The sign that hops above a broken machine.</summary>
public sealed class MachineBrokenTip : Component
{
    /// <summary>The part of the sign that hops.</summary>
    public required SceneObject rt;

    public static void Build(SceneObject root)
    {
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 12 });
        var sign = root.AddChild("sign");
        sign.Add(new Sprite("mark/broken"));
        root.Add(new MachineBrokenTip { rt = sign });
    }

    protected override void Started() => rt.Hop(10);

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
