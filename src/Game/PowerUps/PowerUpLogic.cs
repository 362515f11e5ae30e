namespace Kettlorum.Game.PowerUps;

/// <summary>What a power-up does in a level, and only to what belongs to its own player.</summary>
public abstract class PowerUpLogic : Component
{
    OmniPlayer? owner;

    /// <summary>The player who has it, told by whoever makes it.</summary>
    public OmniPlayer omni_player
    {
        get => owner ?? throw new InvalidOperationException($"{this} belongs to nobody.");
        set => owner = value;
    }

    /// <summary>Its name, as in <see cref="PowerUpManager"/>.</summary>
    public string id = "";

    /// <summary>What is seen of it. An effect that belongs to another kind is left alone.</summary>
    public abstract void SetFX(PowerUpFX? fx);

    public abstract void OnActivated();
    public abstract void OnDeactivated();

    /// <summary>Called in every frame in which it works.</summary>
    public abstract void ActivatedUpdate();

    /// <summary>The player's desks. There will be no others during the day.</summary>
    protected List<SlotDesk> FindDesks() =>
        [.. WorldIso.instance.GetPokes().OfType<SlotDesk>().Where(desk => desk.omni_player == omni_player)];
}

/// <summary>What is seen of a power-up: see the folder Effects.</summary>
public abstract class PowerUpFX : Component
{
    /// <summary>Makes one for a power-up in a level.</summary>
    public abstract PowerUpFX Instantiate(PowerUpLogic logic);
}
