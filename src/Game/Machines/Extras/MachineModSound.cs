namespace Kettlorum.Game.Machines;

/// <summary>Silences the sound for taking a dish when only a few portions are left.</summary>
public sealed class MachineModSound : MachineModule
{
    /// <summary>If fewer portions than this are left, taking one makes no sound.</summary>
    public float limit_stock_sound_grab;

    public override bool PlaySoundGrab(int currentStock) => currentStock >= limit_stock_sound_grab;
}
