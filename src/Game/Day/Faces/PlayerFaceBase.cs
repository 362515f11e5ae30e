namespace Kettlorum.Game.Day;

/// <summary>
/// The visible part of a cook: one body seen from the front and one seen from the back, of which only one is shown.
/// Both come with the suit. Everything else that the cook wears comes from the cook's outfit pool, which is a set of
/// items selected in <see cref="PlaceholderManager2"/>.
/// </summary>
public abstract partial class PlayerFaceBase : Component, IObjectFace, HandledBehaviour.IHandlerBehaviour
{
    Action? onBodyCreated;

    public Animator? ani_front;
    public Animator? ani_back;
    public PlaceholderSwap? ani_front_swap;
    public PlaceholderSwap? ani_back_swap;

    /// <summary>An object that follows the cook, which only some suits have.</summary>
    public SceneObject? trail;

    /// <summary>The id of the suit.</summary>
    public string outfit_id = "";

    /// <summary>The id of the outfit pool, which holds everything that the cook wears except for the suit.</summary>
    public string pool_id = "";

    /// <summary>
    /// False if the back of the cook isn't needed, because the cook never turns away from the player.
    /// </summary>
    public bool useBack = true;

    public bool body_created { get; private set; }

    public Animator? Ani_Front => ani_front;
    public Animator? Ani_Back => ani_back;

    /// <summary>The suit that is used if the requested one doesn't exist.</summary>
    protected virtual string DefaultSuit => OutfitManager.DefaultSuitName();

    public virtual void Init(string pool_id) { }

    /// <summary>Copies a cook's outfit into a pool, except for the suit, which comes with the body.</summary>
    private protected static void CopyOutfit(string pool_id, OmniPlayer cook)
    {
        foreach (var kind in OutfitManager.SlotsOf(cook.GetGender())[..^1])
            PlaceholderManager2.instance.Select(pool_id, kind, cook.GetOutfitSelection(kind));
    }

    /// <summary>
    /// Loads the body for a suit. Returns true if the body exists already, and false if it is still loading.
    /// </summary>
    public bool LoadBody(string suit_id, string pool_id)
    {
        outfit_id = suit_id;
        this.pool_id = pool_id;
        AddressableSuitsManager.instance.GetSuit(
            suit_id,
            suit =>
            {
                if (IsDestroyed)
                    return;
                if (suit is not null)
                    CreateBody(suit, pool_id);
                // Fall back to the default suit, because a cook without a body would never get a walking speed.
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
            trail = Object.Parent?.AddChild("trail", template, Object.Position);
        OnBodyCreated();
    }

    (Animator?, PlaceholderSwap?) Create(string name, Template? template, string pool)
    {
        if (template is null)
            return default;
        var body = Object.AddChild(name, template);
        var swap = body.Get<PlaceholderSwap>();
        swap?.PoolId = pool;
        return (body.Get<Animator>(), swap);
    }

    public virtual void OnBodyCreated()
    {
        body_created = true;
        var callbacks = onBodyCreated;
        onBodyCreated = null;
        callbacks.Raise();
    }

    /// <summary>Invokes the callback as soon as the body exists, which may be immediately.</summary>
    public void TriggerOnBodyCreated(Action callback)
    {
        if (body_created)
            callback();
        else
            onBodyCreated += callback;
    }

    /// <summary>Shows or hides the body.</summary>
    public void BodyState(bool state)
    {
        ani_front_swap?.CanRefresh = state;
        ani_back_swap?.CanRefresh = state;
        ani_front?.Object.Active = state;
        ani_back?.Object.Active = state;
    }

    protected override void Destroyed() => trail?.Destroy();
}
