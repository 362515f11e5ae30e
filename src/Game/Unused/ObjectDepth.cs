namespace Kettlorum.Game.Unused;

/// <summary>Sorts a sprite by its position, together with the sprites that belong to it.</summary>
public sealed class ObjectDepth : DepthByPosition
{
    public IReadOnlyList<ObjectDepthChild> deph_children = [];

    protected override Layered sr => Object.GetRequired<Drawn>();

    public override void UpdateOrder(int order)
    {
        base.UpdateOrder(order);
        UpdateLayers();
        foreach (var child in deph_children)
            child.UpdateOrder(order);
    }

    public override void SetLayer(string layer)
    {
        base.SetLayer(layer);
        UpdateLayers();
    }

    /// <summary>Moves all sprites that belong to this one to its layer.</summary>
    public void UpdateLayers()
    {
        foreach (var child in deph_children)
            child.SetLayer(sr.Layer);
    }
}
