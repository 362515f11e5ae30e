namespace Kettlorum.Game.Machines;

/// <summary>Passes taps on a machine's sign on to the machine.</summary>
sealed class MachineSign(Machine machine) : Component, InputRayCaster.IReceiver
{
    internal Machine Machine => machine;

    protected override void Created()
    {
        // In a duel, the player can't tap the rival's machines, or the signs above them.
        var area = Object.Add(new Silhouette { IsOn = machine.Get<Collider>() is { IsOn: true } });
        machine.Get<PointerReaction>()?.AddArea(area);
    }

    public void OnMouseDown_IRC() => machine.OnMouseDown_IRC();
}
