namespace Kettlorum.Game.Day;

/// <summary>
/// A cook, who walks to where the player taps, uses what is there and carries dishes. The cook can only go on once the
/// used object calls <see cref="CompleteAction"/>.
/// </summary>
public sealed partial class Player : Component, ObjectPoke.IPokeCaster
{
    const float UsualPause = .1f;

    OmniPlayer? _omniPlayer;

    /// <summary>True if the cook has just drunk a coffee. The next walk then starts with a dashing sound.</summary>
    bool flag_coffee_dash;

    BuffId coffee_buff_id = BuffId.None;

    /// <summary>The player whom the cook works for. Must be set before the cook starts.</summary>
    public OmniPlayer omniPlayer
    {
        get =>
            _omniPlayer
            ?? throw new InvalidOperationException($"{this} has no player, because omniPlayer hasn't been set.");
        set => _omniPlayer = value;
    }

    public Stats stats => Object.GetRequired<Stats>();
    public ObjectMove Move => Object.GetRequired<ObjectMove>();
    public PlayerFace2 face => Object.GetRequired<PlayerFace2>();
    public ProductCarryManager Carry => Object.GetRequired<ProductCarryManager>();

    protected override void Created()
    {
        Carry.onUpdateCarryCount += UpdateCarryCount;
        Move.onNextMove += OnNextMove;
        // There is no curtain if the cook is only drawn for the picture book (screenshots for visual checks).
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
    }

    protected override void Started()
    {
        Carry.radioactive = omniPlayer.HasModifier(ModifierIds.GiantDishes);
        Carry.SingleCarry = omniPlayer.HasModifier(ModifierIds.OneHand);
        Carry.Init(omniPlayer);
        face.Init(omniPlayer.outfit_pool_id);
        face.TriggerOnBodyCreated(OnBodyCreated);
    }

    protected override void Destroyed()
    {
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
    }

    void OnBodyCreated()
    {
        Object.GetRequired<GlobalBuffPlacer>().Init(omniPlayer, clean: false);
        if (stats.GetStat(StatId.MoveSpeed) is { } speed)
            OnStatChange(speed);
        stats.onStatChange += OnStatChange;
    }

    public void OnStatChange(Stats.StatDTO stat)
    {
        if (stat.id == StatId.MoveSpeed)
            Move.Speed = stat.Value;
    }

    public bool EvalPokeObject(ObjectMove.ActionDTO action) => action.obj.EvalPoke(this, action);

    public void PokeObject(ObjectMove.ActionDTO action)
    {
        face.StartGesture(action.obj);
        action.obj.Poke(this, action);
    }

    /// <summary>Lets the cook go on to the next object. Must be called when the cook has finished using one.</summary>
    /// <param name="delay">
    /// Seconds until the cook goes on. 0 means immediately, and a negative value means the usual short pause.
    /// </param>
    public void CompleteAction(float delay)
    {
        if (delay == 0)
            OnCompleteAction();
        else
            After(delay < 0 ? UsualPause : delay, OnCompleteAction);
    }

    public void OnCompleteAction()
    {
        face.EndGesture();
        Move.OnCompleteAction();
    }

    /// <summary>Shows the player that the cook can't use an object, or can't use it with the dishes in hand.</summary>
    public void WrongAction()
    {
        face.SetProp("isWrong", 1);
        omniPlayer.PlayFx("player-wrong");
    }

    public void OnNextMove(int x, int y)
    {
        if (!flag_coffee_dash)
            return;
        flag_coffee_dash = false;
        SoundManager.instance.PlayFx("player-dash");
    }

    /// <summary>
    /// Makes the cook drink a cup of coffee. The buff starts when <see cref="DrinkCoffeeEnd"/> is called.
    /// </summary>
    public void DrinkCoffee(BuffId buff_id)
    {
        coffee_buff_id = buff_id;
        flag_coffee_dash = true;
        After(1, OnDrinkCoffee);
    }

    public void OnDrinkCoffee() => SoundManager.instance.PlayFx("player-drink");

    public void DrinkCoffeeEnd()
    {
        BuffManager.instance.RequestBuff(coffee_buff_id, Object);
        Move.OnCompleteAction();
    }

    /// <summary>
    /// Shrinks the cook if the day's modifiers include a tiny cook. This happens only when the curtain between two
    /// scenes has opened, so that the player sees it.
    /// </summary>
    public void OnCurtainOpen()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        if (omniPlayer.HasModifier(ModifierIds.TinyPlayer) && ModifiersInGameManager.Current is { } pranks)
            Object.ScaleTo(Object.Scale * pranks.size_player, 1.125f).WithEase(Ease.InOutElastic);
    }
}
