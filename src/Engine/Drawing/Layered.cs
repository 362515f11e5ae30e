namespace Kettlorum.Engine;

/// <summary>
/// A component with a place in the draw order: sorted by layer, then by <see cref="SortOrder"/>, then by its place in
/// the tree. The same order decides what the pointer hits.
/// </summary>
public abstract class Layered : Component
{
    /// <summary>The name of the layer, which must be one of <see cref="DrawOrder.Layers"/>.</summary>
    public virtual string Layer { get; set; } = DrawOrder.DefaultLayer;

    /// <summary>The order within a layer: higher numbers lie on top.</summary>
    public virtual int SortOrder { get; set; }
}

/// <summary>A component that draws itself on the screen.</summary>
public abstract class Drawn : Layered
{
    public Color Tint { get; set; } = Color.White;

    /// <summary>
    /// Draws the component. <paramref name="opacity"/> is the combined opacity of the groups that it's in.
    /// </summary>
    protected internal abstract void Draw(Painter painter, float opacity);
}

/// <summary>Keeps an object and its children together in the draw order: nothing else is drawn between them.</summary>
public class SortGroup : Layered
{
    /// <summary>
    /// Called before the contents are drawn, and <see cref="End"/> afterwards. Clips, masks and fades override both.
    /// </summary>
    protected internal virtual void Begin(Painter painter, float opacity) { }

    protected internal virtual void End(Painter painter) { }

    /// <summary>
    /// Returns true if the contents are visible at this point. Where they are clipped or masked, they can't be pressed
    /// either.
    /// </summary>
    protected internal virtual bool IsVisibleAt(Vector2 point) => true;
}

/// <summary>
/// Controls how opaque an object and its children are, and whether they react to the pointer. Nested groups combine.
/// </summary>
public sealed class Group : Component
{
    public float Opacity { get; set; } = 1;

    /// <summary>If false, everything in the group looks disabled and doesn't react to the pointer.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>If false, presses and hovering go through to whatever lies underneath.</summary>
    public bool BlocksPointer { get; set; } = true;

    /// <summary>
    /// True if the group affects its contents. It does so as soon as it's added, even before it has started. Otherwise,
    /// an object that is about to fade in would be visible for a moment first.
    /// </summary>
    internal bool HasEffect => IsActiveAndEnabled && !IsDestroyed;

    /// <summary>Returns false if any group around the object makes it unusable.</summary>
    public static bool AllowsUse(SceneObject at)
    {
        for (var ancestor = at; ancestor is not null; ancestor = ancestor.Parent)
            foreach (var part in ancestor.ComponentList)
                if (part is Group { HasEffect: true, Interactable: false })
                    return false;
        return true;
    }
}
