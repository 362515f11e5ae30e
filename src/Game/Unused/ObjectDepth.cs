namespace Kettlorum.Game.Unused;

/// <summary>Sorts one picture, and with it those that belong to it.</summary>
public sealed class ObjectDepth : DepthByPosition
{
    public IReadOnlyList<ObjectDepthChild> deph_children = [];

    protected override Layered sr => Object.Need<Drawn>();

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

    /// <summary>Takes those that belong to it along to its layer.</summary>
    public void UpdateLayers()
    {
        foreach (var child in deph_children)
            child.SetLayer(sr.Layer);
    }
}
