namespace Kettlorum.Game.Machines;

/// <summary>The last portions are taken in silence.</summary>
public sealed class MachineModSound : MachineModule
{
    /// <summary>With fewer portions left than this, they are taken in silence.</summary>
    public float limit_stock_sound_grab;

    public override bool PlaySoundGrab(int currentStock) => currentStock >= limit_stock_sound_grab;
}
