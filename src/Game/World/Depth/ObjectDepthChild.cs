namespace Kettlorum.Game.World;

/// <summary>
/// A picture or particle system that's drawn a little in front of or behind the object that it belongs to.
/// </summary>
public class ObjectDepthChild : Component
{
    /// <summary>How much further to the front it's drawn. Negative values put it behind the object.</summary>
    public float depth_offset;

    /// <summary>True if it always stays on its own layer.</summary>
    public bool inmutable_layer;

    Drawn sr => Object.Need<Drawn>();

    public void SetLayer(string layer)
    {
        if (!inmutable_layer)
            ForceLayer(layer);
    }

    public void ForceLayer(string layer) => sr.Layer = layer;

    public void SetDepth(float depth) => depth_offset = depth;

    public void UpdateOrder(int order) => sr.SortOrder = order + (int)depth_offset;
}
