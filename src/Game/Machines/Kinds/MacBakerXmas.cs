namespace Kettlorum.Game.Machines;

/// <summary>One of two ovens that share a baker. He stands at the one that was lit last, and while he bakes there, the other is left alone.</summary>
public sealed class MacBakerXmas : Machine
{
    public required SceneObject baker;

    /// <summary>Whether the baker begins the day here.</summary>
    public bool is_start;

    /// <summary>The other oven's name, for player 1.</summary>
    public string alter_ego_id = "";

    MacBakerXmas? found;

    /// <summary>Null while it is not built.</summary>
    MacBakerXmas? alter => found ??= WorldIso.instance.GetMachine(alter_ego_id + Owner.spot_suffix) as MacBakerXmas;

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

    /// <summary>Whether somebody who comes now could bake here soon.</summary>
    public bool BakerIsAvailable() => State != "production" && !IsLeftAlone;

    bool IsLeftAlone => State == "normal" && alter is { State: "production" };

    public void HideBaker() => baker.Active = false;

    void ShowBaker() => baker.Active = true;
}
