namespace Kettlorum.Game.Machines;

/// <summary>
/// One of two ovens that share a baker. The baker is at the oven that was started last. While that oven is working, the
/// other one can't be started.
/// </summary>
public sealed class MacBakerXmas : Machine
{
    public required SceneObject baker;

    /// <summary>True if the baker is at this oven when the day begins.</summary>
    public bool is_start;

    /// <summary>
    /// The name of the other oven. In a duel, the rival's ovens have a suffix, which isn't part of this name.
    /// </summary>
    public string alter_ego_id = "";

    MacBakerXmas? foundOven;

    /// <summary>The other oven, or null if the player hasn't built it yet.</summary>
    MacBakerXmas? alter => foundOven ??= WorldIso.instance.GetMachine(alter_ego_id + Owner.spot_suffix) as MacBakerXmas;

    protected override void Started()
    {
        base.Started();
        if (!is_start)
            HideBaker();
    }

    protected override void OnProductionEnter(StateInfo stateInfo)
    {
        base.OnProductionEnter(stateInfo);
        alter?.HideBaker();
        ShowBaker();
    }

    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        if (!IsLeftAlone)
        {
            base.Poke(player, action);
            return;
        }
        player.WrongAction();
        player.CompleteAction(UseSeconds);
        Owner.OnPoke(Object.Name, player.Carry, State, macLock: false, macProdDT: 0);
    }

    /// <summary>Returns true if a cook who arrives now can use the oven.</summary>
    public bool BakerIsAvailable() => State != MachineStates.Production && !IsLeftAlone;

    bool IsLeftAlone => State == MachineStates.Normal && alter is { State: MachineStates.Production };

    public void HideBaker() => baker.Active = false;

    void ShowBaker() => baker.Active = true;
}
