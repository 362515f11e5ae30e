namespace Kettlorum.Game;

/// <summary>The cook in a level: dressed as his player likes it, with his dishes in his hands.</summary>
public sealed class PlayerFace2 : PlayerFaceBase
{
    /// <summary>From these speeds on, he raises dust.</summary>
    const float Fast = 1.35f, VeryFast = 3;

    public List<ProductHand> hands = [];

    public SpeedCloud? speed_cloud_fx;

    public OmniPlayer omniPlayer => Object.Need<Player>().omniPlayer;

    protected override string DefaultSuit => OutfitManager.DefaultSuitName(omniPlayer.GetGender());

    public override float Speed
    {
        get => base.Speed;
        set
        {
            base.Speed = value;
            SetProp("sprint", value >= Fast ? 1 : 0);
            speed_cloud_fx?.SetCloudPower(value < Fast ? 0 : value < VeryFast ? 1 : 2);
        }
    }

    public override void Init(string pool_id)
    {
        var (isBoy, kinds) = (omniPlayer.GetGender() == GenderId.Male, OutfitManager.SlotsOf(omniPlayer.GetGender()));
        foreach (var kind in kinds[..^1]) PlaceholderManager2.instance.Select(pool_id, kind, omniPlayer.GetOutfitSelection(kind));
        LoadBody(omniPlayer.HasModifier("ZOMBIFY") ? ModifiersInGameManager.ZombieSuitId(isBoy ? "boy" : "girl") : omniPlayer.GetOutfitSelection(kinds[^1]), pool_id);
    }

    public override void OnBodyCreated()
    {
        foreach (var hand in hands) hand.Init(this);
        UpdateDirection();
        base.OnBodyCreated();
        Tracking.Log($"Instantiate player={omniPlayer.name}, suit={outfit_id}");
    }

    /// <summary>Whoever goes on does not make up for a gesture later.</summary>
    public override void Walk(Vector2 dir)
    {
        base.Walk(dir);
        foreach (var gesture in (ReadOnlySpan<string>)["isOrder", "isServe", "isWork", "isWrong"]) Set(gesture, 0);
    }

    /// <summary>Begins to use something, and is at it until <see cref="Rest"/>.</summary>
    public void Use(ObjectPoke thing)
    {
        Set("isBusy", 1);
        Fire(thing switch { TakeOrder => "isOrder", SlotDesk => "isServe", _ => "isWork" });
    }

    public void Rest() => Set("isBusy", 0);
}
