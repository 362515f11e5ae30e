namespace Kettlorum.Game.Machines;

/// <summary>A bar that looks different with each portion that is taken.</summary>
public sealed class BuffetBar : Machine
{
    /// <summary>What is seen, from an empty bar to a full one.</summary>
    public SceneObject[] quas = [];

    protected override void OnQuaChange()
    {
        foreach (var look in quas)
            look.Active = false;
        quas[GetRemainingStock()].Active = true;
    }
}
