namespace Kettlorum.Game.Machines;

/// <summary>A buffet that has a different look for each number of portions.</summary>
public sealed class BuffetBar : Machine
{
    /// <summary>The looks, from an empty buffet to a full one.</summary>
    public SceneObject[] quas = [];

    protected override void OnQuaChange()
    {
        foreach (var look in quas)
            look.Active = false;
        quas[GetRemainingStock()].Active = true;
    }
}
