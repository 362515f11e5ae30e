namespace Kettlorum.Engine;

/// <summary>
/// A part that has a place in the stack of what is seen and pressed: first by named layer, then by number, then by the order of the tree.
/// </summary>
public abstract class Layered : Component
{
    /// <summary>One of <see cref="Stack.Layers"/>.</summary>
    public virtual string Layer { get; set; } = Stack.DefaultLayer;

    /// <summary>The order within a layer: higher numbers lie on top.</summary>
    public virtual int SortOrder { get; set; }
}

/// <summary>A part that can be seen.</summary>
public abstract class Drawn : Layered
{
    public Color Tint { get; set; } = Color.White;

    /// <summary>Puts itself on the screen. <paramref name="opacity"/> is what the groups above leave of it.</summary>
    protected internal abstract void Draw(Painter painter, float opacity);
}

/// <summary>Everything below lies in the stack as one: nothing from outside comes between.</summary>
public class SortGroup : Layered
{
    /// <summary>Called around the drawing of what is inside: clips, masks and fades live here.</summary>
    protected internal virtual void Begin(Painter painter, float opacity) { }

    protected internal virtual void End(Painter painter) { }

    /// <summary>False where this hides what is below, so that it cannot be pressed either.</summary>
    protected internal virtual bool Shows(Vector2 point) => true;
}

/// <summary>Opacity and input for everything below; groups within groups add up.</summary>
public sealed class Group : Component
{
    public float Opacity { get; set; } = 1;

    /// <summary>False: what is below shows itself as disabled and cannot be used.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>False: the pointer goes through to what lies underneath.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>Starts afresh in place of adding to the groups above.</summary>
    public bool IgnoresParents { get; set; }

    /// <summary>From the moment that it is added: what is to fade in must not flash up before.</summary>
    internal bool Counts => IsLive && !IsGone;

    /// <summary>Whether no group on an object or above it puts it out of use.</summary>
    public static bool AllowsUse(SceneObject at)
    {
        for (var above = at; above is not null; above = above.Parent)
            foreach (var part in above.ComponentList)
            {
                if (part is not Group { Counts: true } group)
                    continue;
                if (!group.Interactable)
                    return false;
                if (group.IgnoresParents)
                    return true;
            }
        return true;
    }
}
