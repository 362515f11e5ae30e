namespace Kettlorum.Game.World;

/// <summary>
/// A picture or particle system that's drawn a little in front of or behind the object that it belongs to.
/// </summary>
public class ObjectDepthChild : Component
{
    /// <summary>
    /// Added to the object's draw order. Positive values draw this in front of the object, negative ones behind it.
    /// </summary>
    public float depth_offset;

    /// <summary>True if this always stays on its own layer, even if the object changes to another one.</summary>
    public bool inmutable_layer;

    Drawn sr => Object.GetRequired<Drawn>();

    public void SetLayer(string layer)
    {
        if (!inmutable_layer)
            ForceLayer(layer);
    }

    public void ForceLayer(string layer) => sr.Layer = layer;

    public void SetDepth(float depth) => depth_offset = depth;

    public void UpdateOrder(int order) => sr.SortOrder = order + (int)depth_offset;
}
