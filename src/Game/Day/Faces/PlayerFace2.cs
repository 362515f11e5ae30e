namespace Kettlorum.Game.Day;

/// <summary>The body of the cook in a level, in the player's outfit and with the dishes in its hands.</summary>
public sealed class PlayerFace2 : PlayerFaceBase
{
    /// <summary>At this speed or above, the cook raises dust.</summary>
    const float Fast = 1.35f;

    /// <summary>At this speed or above, the cook raises more dust.</summary>
    const float VeryFast = 3;

    static readonly string[] steps = ["step-1", "step-2", "step-3", "step-4"];

    public List<ProductHand> hands = [];

    public SpeedCloud? speed_cloud_fx;

    int stepsTaken;

    public OmniPlayer omniPlayer => Object.GetRequired<Player>().omniPlayer;

    protected override string DefaultSuit => OutfitManager.DefaultSuitName(omniPlayer.GetGender());

    public override float Speed
    {
        get => base.Speed;
        set
        {
            base.Speed = value;
            SetProp("sprint", value >= Fast ? 1 : 0);
            speed_cloud_fx?.SetCloudPower(
                value < Fast ? 0
                : value < VeryFast ? 1
                : 2
            );
        }
    }

    public override void Init(string pool_id)
    {
        var isBoy = omniPlayer.GetGender() == GenderId.Male;
        var kinds = OutfitManager.SlotsOf(omniPlayer.GetGender());
        CopyOutfit(pool_id, omniPlayer);
        var isZombie = omniPlayer.HasModifier(ModifierIds.Zombify);
        LoadBody(
            isZombie
                ? ModifiersInGameManager.ZombieSuitId(isBoy ? "boy" : "girl")
                : omniPlayer.GetOutfitSelection(kinds[^1]),
            pool_id
        );
    }

    public override void OnBodyCreated()
    {
        foreach (var hand in hands)
            hand.Init(this);
        if (ModifiersInGameManager.Current is { } pranks)
            ApplyPranks(pranks);
        AddStepSounds(ani_front);
        AddStepSounds(ani_back);
        UpdateDirection();
        if (omniPlayer == OmniPlayer.Human)
            AddMarkers();
        base.OnBodyCreated();
        Tracking.Log($"Instantiate player={omniPlayer.name}, suit={outfit_id}");
    }

    /// <summary>
    /// Makes the cook easy to find: there is a ring on the floor, and a faint copy of the cook shines through
    /// whatever stands in front.
    /// </summary>
    void AddMarkers()
    {
        Object.AddChild("ring").Add(new Sprite("mark/cook") { SortOrder = -10 });
        Object.Parent?.AddChild("cook shines through").Add(new ShineThrough(Object, ani_front, ani_back));
    }

    /// <summary>
    /// Applies the modifiers that change how the cook looks: a covered hand that can't be used, and a storm over the
    /// head.
    /// </summary>
    void ApplyPranks(ModifiersInGameManager pranks)
    {
        if (omniPlayer.HasModifier(ModifierIds.OneHand))
            hands[^1].SetGlove(pranks.fab_cast);
        if (omniPlayer.HasModifier(ModifierIds.Storm))
            Object.AddChild("storm", pranks.GetStorm()).GetRequired<StormPrank>().Init();
    }

    void AddStepSounds(Animator? body) =>
        body
            ?.Get<Puppet>()
            ?.Happened += eventName =>
            {
                // The cook has one body for the front and one for the back. The hidden body walks as well, but its
                // steps must not be heard.
                if (eventName == "step" && body.Object.Scale != Vector2.Zero && omniPlayer.CanMainSounds())
                    SoundStep();
            };

    /// <summary>Plays a sound for every other step only, because the cook's steps are so quick.</summary>
    void SoundStep()
    {
        if (++stepsTaken % 2 == 0 && !GenericLogic.IsLevelSilent)
            Sound.Play(steps[stepsTaken / 2 % steps.Length]);
    }

    /// <summary>
    /// Starts to walk, and cancels gestures that haven't begun yet. Otherwise they would be played after the walk.
    /// </summary>
    public override void Walk(Vector2 dir)
    {
        base.Walk(dir);
        foreach (var gesture in (ReadOnlySpan<string>)["isOrder", "isServe", "isWork", "isWrong"])
            Set(gesture, 0);
    }

    /// <summary>
    /// Starts the gesture for using an object. The cook is busy until <see cref="EndGesture"/> is called.
    /// </summary>
    public void StartGesture(ObjectPoke thing)
    {
        Set("isBusy", 1);
        Fire(
            thing switch
            {
                TakeOrder => "isOrder",
                SlotDesk => "isServe",
                _ => "isWork",
            }
        );
    }

    public void EndGesture() => Set("isBusy", 0);
}
