namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The power-up bar of a level, with a button for each power-up that the player has chosen. The second player of a duel
/// also has power-ups, but no buttons.
/// </summary>
public sealed partial class PowerUpIngameManager : Component
{
    static PowerUpIngameManager? awake;

    /// <summary>
    /// The power-up bar of the level. Null on days without power-ups, because the bar is never activated there.
    /// </summary>
    public static PowerUpIngameManager? instance => awake is { IsDestroyed: false } ? awake : null;

    const int Places = 3;

    /// <summary>The buttons, one for each place, in order.</summary>
    public PowerUpOverlaySlot[] slots = [];

    public required SpriteDict thumb_dict;

    /// <summary>All kinds of power-ups that can be used in a level.</summary>
    public PowerUpIngameDTO[] ingame_dict = PowerUpTable.Templates();

    /// <summary>True if power-ups can be used from the start of the day, without cooling down first.</summary>
    public bool powersStartReadyToUse;

    readonly Dictionary<string, PowerUpIngameDTO> dict_power_ingame = [];
    readonly Dictionary<OmniPlayer, PowerUpLogic?[]> dict_player_powers = [];

    /// <summary>
    /// The ids of the power-ups that the player has chosen, and of those that were added without a button.
    /// </summary>
    readonly List<string> powerUp_selected = [];

    SceneObject? p1_holder;

    protected override void Created()
    {
        awake = this;
        foreach (var kind in ingame_dict)
            dict_power_ingame[kind.power_id] = kind;
        PrepareShop();
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
        GenericLogic.onGameStop += OnGameEnd;
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
        GenericLogic.onGameStop -= OnGameEnd;
        if (awake == this)
            awake = null;
    }

    protected override void Started()
    {
        PowerUpManager.instance.ValidateSelection();
        if (PlayerManager.instance.omni_player1 is { } human)
        {
            p1_holder = Object.AddChild("P1 Powers");
            var own = Equip(human, p1_holder, static kind => kind.p1_prefab);
            powerUp_selected.AddRange(human.GetPowerUpSelection());
            for (var i = 0; i < Places; i++)
            {
                if (own[i] is { } logic)
                    slots[i].Init(human, i, PowerUpManager.instance.GetPowerUp(logic.id)!, logic, thumb_dict);
                else
                    slots[i].Object.Destroy();
            }
            ForceSoftPowerUp("happy_bomb");
            ForceSoftPowerUp("combo_freeze");
        }
        if (PlayerManager.instance.omni_player2 is { } rival)
            Equip(rival, Object.AddChild("P2 Powers"), static kind => kind.p2_prefab);
    }

    PowerUpLogic?[] Equip(OmniPlayer player, SceneObject holder, Func<PowerUpIngameDTO, Template?> fx)
    {
        var ids = player.GetPowerUpSelection();
        var powers = new PowerUpLogic?[Places];
        for (var i = 0; i < Places; i++)
            if (FindKind(ids.ElementAtOrDefault(i)) is { } kind)
                powers[i] = kind.Build(holder, player, fx(kind));
        return dict_player_powers[player] = powers;
    }

    PowerUpIngameDTO? FindKind(string? id) =>
        id is not null && PowerUpManager.instance.GetPowerUp(id) is not null
            ? dict_power_ingame.GetValueOrDefault(id)
            : null;

    /// <summary>
    /// Adds a power-up that the player hasn't chosen and can't see. It only works when the player gets more time.
    /// </summary>
    public void ForceSoftPowerUp(string powerUp_id)
    {
        if (powerUp_selected.Contains(powerUp_id) || powerUp_id != "happy_bomb" && !GameConfig.SceneHasMoreTimeRules())
            return;
        powerUp_selected.Add(powerUp_id);
        if (FindKind(powerUp_id) is { } kind && p1_holder is not null)
            kind.Build(p1_holder, PlayerManager.instance.omni_player1!, kind.p1_prefab);
    }

    /// <summary>Returns a player's power-ups by place. The array is empty if the player has none here.</summary>
    public PowerUpLogic?[] GetPowerUpLogics(OmniPlayer omni_player) =>
        dict_player_powers.GetValueOrDefault(omni_player) ?? [];

    /// <summary>
    /// Uses a power-up for a recorded player. Nothing happens if it isn't ready, although it was
    /// ready in the recording.
    /// </summary>
    public void OnExternalClick(OmniPlayer omni_player, int slot)
    {
        if (
            GetPowerUpLogics(omni_player).ElementAtOrDefault(slot) is ManualPowerUp power
            && power.CanActivate()
            && power.ShouldActivate()
        )
            power.Activate();
    }
}
