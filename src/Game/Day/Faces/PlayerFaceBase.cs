namespace Kettlorum.Game.Day;

/// <summary>
/// What is seen of a cook: a body from the front and one from the back, of which one shows. They come with the suit, and are dressed by
/// the pool that they belong to.
/// </summary>
public abstract partial class PlayerFaceBase : Component, IObjectFace, HandledBehaviour.IHandlerBehaviour
{
    Action? onBodyCreated;

    public Animator? ani_front;
    public Animator? ani_back;
    public PlaceholderSwap? ani_front_swap;
    public PlaceholderSwap? ani_back_swap;

    /// <summary>Follows him about; some suits have one.</summary>
    public SceneObject? trail;

    /// <summary>The suit, and the pool that says what goes with it.</summary>
    public string outfit_id = "";
    public string pool_id = "";

    /// <summary>False for a cook who never turns away.</summary>
    public bool useBack = true;

    public bool body_created { get; private set; }

    public Animator? Ani_Front => ani_front;
    public Animator? Ani_Back => ani_back;

    /// <summary>Worn when there is no such suit as the one that was asked for.</summary>
    protected virtual string DefaultSuit => OutfitManager.DefaultSuitName();

    public virtual void Init(string pool_id) { }

    /// <summary>A pool wears what a cook has chosen, all but the suit: that comes with the body.</summary>
    private protected static void Dress(string pool_id, OmniPlayer cook)
    {
        foreach (var kind in OutfitManager.SlotsOf(cook.GetGender())[..^1])
            PlaceholderManager2.instance.Select(pool_id, kind, cook.GetOutfitSelection(kind));
    }

    /// <summary>True when the body is there at once.</summary>
    public bool LoadBody(string suit_id, string pool_id)
    {
        outfit_id = suit_id;
        this.pool_id = pool_id;
        AddressableSuitsManager.instance.GetSuit(
            suit_id,
            suit =>
            {
                if (IsGone)
                    return;
                if (suit is not null)
                    CreateBody(suit, pool_id);
                // Without a body he would never learn how fast he is.
                else if (suit_id != DefaultSuit)
                    LoadBody(DefaultSuit, pool_id);
            }
        );
        return body_created;
    }

    public virtual void CreateBody(AddressableSuit o, string pool_id)
    {
        (ani_front, ani_front_swap) = Create("front", o.fab_front, pool_id);
        if (useBack)
            (ani_back, ani_back_swap) = Create("back", o.fab_back, pool_id);
        if (o.fab_trail is { } template)
            trail = Object.Parent?.Child("trail", template, Object.Position);
        OnBodyCreated();
    }

    (Animator?, PlaceholderSwap?) Create(string name, Template? template, string pool)
    {
        if (template is null)
            return default;
        var body = Object.Child(name, template);
        var swap = body.Get<PlaceholderSwap>();
        swap?.PoolId = pool;
        return (body.Get<Animator>(), swap);
    }

    public virtual void OnBodyCreated()
    {
        body_created = true;
        var waiting = onBodyCreated;
        onBodyCreated = null;
        waiting.TellEach();
    }

    /// <summary>Calls back when there is a body: now, or later.</summary>
    public void TriggerOnBodyCreated(Action callback)
    {
        if (body_created)
            callback();
        else
            onBodyCreated += callback;
    }

    /// <summary>Shows or hides him.</summary>
    public void BodyState(bool state)
    {
        ani_front_swap?.CanRefresh = state;
        ani_back_swap?.CanRefresh = state;
        ani_front?.Object.Active = state;
        ani_back?.Object.Active = state;
    }

    protected override void Destroyed() => trail?.Destroy();
}
