namespace Kettlorum.Game.World;

/// <summary>
/// Sorts an object by its position: the lower it is on the screen, the nearer it is to the front. Static objects are
/// sorted once, all others in every frame.
/// </summary>
public abstract class DepthByPosition : Component
{
    public bool isStatic = true;

    /// <summary>The cells that the object covers, or null if it isn't placed on the floor's grid.</summary>
    public ObjectIso? iso;

    /// <summary>The component whose draw order is set.</summary>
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

    /// <summary>Sorts a static object again.</summary>
    public void RenderOrder()
    {
        // An object that's long in the X direction reaches further down the screen than its position suggests.
        var aspect = iso is null ? 1 : (float)iso.size_x / iso.size_y;
        var y = Object.Y - (aspect - 1) * GameConfig.TILE_SIZE.Y * .5f;
        UpdateOrder((iso?.p_z ?? 0) - (int)y);
    }

    public virtual void UpdateOrder(int order) => sr.SortOrder = order;

    public virtual void SetLayer(string layer) => sr.Layer = layer;
}
