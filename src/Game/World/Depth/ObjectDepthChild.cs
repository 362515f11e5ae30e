namespace Kettlorum.Game.World;

/// <summary>
/// A picture or particle emitter that is drawn slightly in front of the object to which it belongs, or slightly behind
/// it.
/// </summary>
public class ObjectDepthChild : Component
{
    /// <summary>
    /// A value that is added to the object's draw order. If it's positive, this component is drawn in front of the
    /// object, and if it's negative, behind it.
    /// </summary>
    public float depth_offset;

    /// <summary>True if this picture stays in its layer when the object moves to another layer.</summary>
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
