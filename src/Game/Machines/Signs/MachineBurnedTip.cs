namespace Kettlorum.Game.Machines;

/// <summary>The sign above a machine whose dish has burnt.</summary>
public sealed class MachineBurnedTip : Component
{
    /// <summary>The icon, which stays upright if the sign is tilted.</summary>
    public required SceneObject icon;

    public static void Build(SceneObject root)
    {
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 12 });
        var icon = root.AddChild("icon");
        icon.Add(new Sprite("mark/flame"));
        root.Add(new MachineBurnedTip { icon = icon });
    }

    public void Show() => Object.Active = true;

    public void Hide() => Object.Active = false;
}
