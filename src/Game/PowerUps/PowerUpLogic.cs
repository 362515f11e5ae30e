namespace Kettlorum.Game.PowerUps;

/// <summary>What a power-up does in a level. It only affects what belongs to its own player.</summary>
public abstract class PowerUpLogic : Component
{
    OmniPlayer? owner;

    /// <summary>The player who owns the power-up. Must be set by the code that creates it.</summary>
    public OmniPlayer omni_player
    {
        get =>
            owner ?? throw new InvalidOperationException($"{this} has no player, because omni_player hasn't been set.");
        set => owner = value;
    }

    /// <summary>The id of the power-up in <see cref="PowerUpManager"/>.</summary>
    public string id = "";

    /// <summary>Sets the visible effects. Effects for another kind of power-up are ignored.</summary>
    public abstract void SetFX(PowerUpFX? fx);

    public abstract void OnActivated();
    public abstract void OnDeactivated();

    /// <summary>Called in every frame while the power-up is active.</summary>
    public abstract void ActivatedUpdate();

    /// <summary>Returns the player's desks, which stay the same during the day.</summary>
    protected List<SlotDesk> FindDesks() =>
        [.. WorldIso.instance.GetPokes().OfType<SlotDesk>().Where(desk => desk.omni_player == omni_player)];
}

/// <summary>The visible effects of a power-up. The subclasses are in the folder Effects.</summary>
public abstract class PowerUpFX : Component
{
    public abstract PowerUpFX Instantiate(PowerUpLogic logic);
}
