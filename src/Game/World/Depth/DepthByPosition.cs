namespace Kettlorum.Game.World;

/// <summary>
/// Lower on the screen is nearer: puts what it draws before all that stands further up. What stands still is sorted once, what moves in
/// every frame.
/// </summary>
public abstract class DepthByPosition : Component
{
    public bool isStatic = true;

    /// <summary>Null for what does not stand on the floor's cells.</summary>
    public ObjectIso? iso;

    /// <summary>What is put in its place.</summary>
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

    /// <summary>Finds its place anew.</summary>
    public void RenderOrder()
    {
        // A long side along X reaches further down than the object's own place tells.
        var aspect = iso is null ? 1 : (float)iso.size_x / iso.size_y;
        var y = Object.Y - (aspect - 1) * GameConfig.TILE_SIZE.Y * .5f;
        UpdateOrder((iso?.p_z ?? 0) - (int)y);
    }

    public virtual void UpdateOrder(int order) => sr.SortOrder = order;

    public virtual void SetLayer(string layer) => sr.Layer = layer;
}
