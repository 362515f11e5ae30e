namespace Kettlorum.Game.Machines;

/// <summary>Makes a machine silent when the cook takes one of its last portions.</summary>
public sealed class MachineModSound : MachineModule
{
    /// <summary>If fewer portions than this are left, there's no sound when the cook takes one.</summary>
    public float limit_stock_sound_grab;

    public override bool PlaySoundGrab(int currentStock) => currentStock >= limit_stock_sound_grab;
}
