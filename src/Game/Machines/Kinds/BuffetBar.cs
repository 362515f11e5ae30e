namespace Kettlorum.Game.Machines;

/// <summary>A buffet with a separate model for each number of portions.</summary>
public sealed class BuffetBar : Machine
{
    /// <summary>The models, sorted by their number of portions, from an empty buffet to a full one.</summary>
    public SceneObject[] quas = [];

    protected override void OnQuaChange()
    {
        foreach (var model in quas)
            model.Active = false;
        quas[GetRemainingStock()].Active = true;
    }
}
