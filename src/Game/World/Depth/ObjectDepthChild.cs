namespace Kettlorum.Game.World;

/// <summary>A picture, or a cloud of particles, that lies a little before or behind what it belongs to.</summary>
public class ObjectDepthChild : Component
{
    /// <summary>How much further to the front.</summary>
    public float depth_offset;

    /// <summary>Stays on the layer that it was put on.</summary>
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
