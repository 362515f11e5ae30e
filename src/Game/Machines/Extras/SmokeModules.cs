namespace Kettlorum.Game.Machines;

/// <summary>Makes a machine steam when its dish is done.</summary>
public sealed class MachineModSmokeDone : MachineModule
{
    public required Particles emitter_smoke;

    public override void OnDoneEnter()
    {
        emitter_smoke.IsEmitting = true;
        emitter_smoke.Restart();
    }
}

/// <summary>Makes a machine steam while it works.</summary>
public class MachineModSmokeProd : MachineModule
{
    public required Particles emitter_smoke;

    public override void OnProductionEnter(MachineSpotData.MachineProductionDTO? product, StateInfo stateInfo) =>
        emitter_smoke.IsEmitting = true;

    public override void OnDoneEnter() => emitter_smoke.IsEmitting = false;
}

/// <summary>Makes a stove steam while it works, but not while it makes tea.</summary>
public sealed class MachineModSmokeStove : MachineModSmokeProd
{
    public override void OnProductionEnter(MachineSpotData.MachineProductionDTO? product, StateInfo stateInfo)
    {
        if (product?.Output is not ("Tea" or "Matcha_Tea"))
            base.OnProductionEnter(product, stateInfo);
    }
}
