namespace Kettlorum.Game.World;

/// <summary>
/// Sets the draw order of an object by its position: the lower it is on the screen, the further in front it's drawn.
/// Static objects are sorted only once, all others in every frame.
/// </summary>
public abstract class DepthByPosition : Component
{
    public bool isStatic = true;

    /// <summary>The cells that the object covers. Null if it isn't placed on the grid.</summary>
    public ObjectIso? iso;

    /// <summary>The component whose draw order is set by this class.</summary>
    protected abstract Layered sr { get; }

    protected override void Created() => iso ??= Get<ObjectIso>();

    protected override void Started()
    {
        if (isStatic)
            RenderOrder();
    }

    protected override void LateStep()
    {
        if (!isStatic)
            UpdateOrder(-(int)Object.Y);
    }

    /// <summary>Sorts a static object again, for example after it was moved.</summary>
    public void RenderOrder()
    {
        // If an object is longer in the X direction than in the Y direction, its front is lower on the screen than its
        // position suggests.
        var aspect = iso is null ? 1 : (float)iso.size_x / iso.size_y;
        var y = Object.Y - (aspect - 1) * GameConfig.TILE_SIZE.Y * .5f;
        UpdateOrder((iso?.p_z ?? 0) - (int)y);
    }

    public virtual void UpdateOrder(int order) => sr.SortOrder = order;

    public virtual void SetLayer(string layer) => sr.Layer = layer;
}
