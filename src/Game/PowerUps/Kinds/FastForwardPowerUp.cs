namespace Kettlorum.Game.PowerUps;

/// <summary>
/// Makes the cook and the machines quicker for a while. The buffs themselves define how long that is.
/// </summary>
public sealed class FastForwardPowerUp : ManualPowerUp
{
    GlobalBuffPlacer? player_buff_placer;
    readonly List<GlobalBuffPlacer> machines_buff_placers = [];

    FastForwardFX? effect;

    public override void SetFX(PowerUpFX? fx) => effect = fx as FastForwardFX ?? effect;

    protected override void Started()
    {
        foreach (var machine in WorldIso.instance.GetMachines())
            if (
                machine is ObjectPoke poke
                && poke.omni_player == omni_player
                && poke.Get<GlobalBuffPlacer>() is { } placer
            )
                machines_buff_placers.Add(placer);
        player_buff_placer = omni_player.GetPlayer().Get<GlobalBuffPlacer>();
    }

    public override void OnActivated()
    {
        player_buff_placer?.RequestBuffManual(BuffId.TimedMoveSpeedFastMode);
        machines_buff_placers.ForEach(static machine => machine.RequestBuffManual(BuffId.TimedMachineCDRFastMode));
        var machines = WorldIso
            .instance.GetMachines()
            .Where(machine => machine is ObjectPoke poke && poke.omni_player == omni_player);
        effect?.OnActivated(machines, omni_player.GetPlayer().Object);
    }

    public override void OnDeactivated() => effect?.OnDeactivated();

    public override void ActivatedUpdate() { }
}
