namespace Kettlorum.Game.Machines;

/// <summary>What hovers over a machine is the machine, for whoever taps it.</summary>
sealed class MachineSign(Machine machine) : Component, InputRayCaster.IReceiver
{
    internal Machine Machine => machine;

    protected override void Created()
    {
        // Nobody taps a rival's machine.
        var area = Object.Add(new Silhouette { IsOn = machine.Get<Collider>() is { IsOn: true } });
        machine.Get<PokeAnswer>()?.Follow(area);
    }

    public void OnMouseDown_IRC() => machine.OnMouseDown_IRC();
}
