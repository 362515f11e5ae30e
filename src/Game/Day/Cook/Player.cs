namespace Kettlorum.Game.Day;

/// <summary>
/// A cook. He walks where he is sent, uses what he finds there and carries what it gives. Whatever he uses lets him go on by
/// <see cref="CompleteAction"/>.
/// </summary>
public sealed partial class Player : Component, ObjectPoke.IPokeCaster
{
    const float UsualPause = .1f;

    OmniPlayer? seat;

    /// <summary>A coffee makes him dash off.</summary>
    bool flag_coffee_dash;

    BuffId coffee_buff_id = BuffId.None;

    /// <summary>The player whose cook he is, known before he starts.</summary>
    public OmniPlayer omniPlayer
    {
        get => seat ?? throw new InvalidOperationException($"{this} cooks for nobody.");
        set => seat = value;
    }

    public Stats stats => Object.Need<Stats>();
    public ObjectMove Move => Object.Need<ObjectMove>();
    public PlayerFace2 face => Object.Need<PlayerFace2>();
    public ProductCarryManager Carry => Object.Need<ProductCarryManager>();

    protected override void Created()
    {
        Carry.onUpdateCarryCount += UpdateCarryCount;
        Move.onNextMove += OnNextMove;
        // A cook in a picture has no curtain before him.
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen += OnCurtainOpen;
    }

    protected override void Started()
    {
        Carry.radioactive = omniPlayer.HasModifier(DayRules.GiantDishes);
        Carry.SingleCarry = omniPlayer.HasModifier(DayRules.OneHand);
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
        Object.Need<GlobalBuffPlacer>().Init(omniPlayer, clean: false);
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
        face.Use(action.obj);
        action.obj.Poke(this, action);
    }

    /// <summary>What he uses is done with him.</summary>
    /// <param name="delay">Seconds until he goes on. 0 is at once, less than that the usual pause.</param>
    public void CompleteAction(float delay)
    {
        if (delay == 0)
            OnCompleteAction();
        else
            After(delay < 0 ? UsualPause : delay, OnCompleteAction);
    }

    public void OnCompleteAction()
    {
        face.Rest();
        Move.OnCompleteAction();
    }

    /// <summary>Shows that he cannot do that here, or not with what he carries.</summary>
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

    /// <summary>The cook drinks a cup himself, which will do him good.</summary>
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

    /// <summary>The player sees how his cook shrinks.</summary>
    public void OnCurtainOpen()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpen;
        if (omniPlayer.HasModifier(DayRules.TinyPlayer) && ModifiersInGameManager.Current is { } pranks)
            Object.ScaleTo(Object.Scale * pranks.size_player, 1.125f).By(Ease.InOutElastic);
    }
}
