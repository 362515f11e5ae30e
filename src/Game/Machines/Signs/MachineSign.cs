namespace Kettlorum.Game.Machines;

/// <summary>Makes a machine's sign react to taps as if it were the machine.</summary>
sealed class MachineSign(Machine machine) : Component, InputRayCaster.IReceiver
{
    internal Machine Machine => machine;

    protected override void Created()
    {
        // The opponent's machines can't be tapped, and neither can their signs.
        var area = Object.Add(new Silhouette { IsOn = machine.Get<Collider>() is { IsOn: true } });
        machine.Get<PointerReaction>()?.AddArea(area);
    }

    public void OnMouseDown_IRC() => machine.OnMouseDown_IRC();
}
