namespace Kettlorum.Game.Day;

/// <summary>
/// Room for one dish: a hand, a place on a tray, a place on a machine. Until the dish is there, it can show a faint ghost of what should be.
/// </summary>
public sealed partial class ProductCarry : Component
{
    const float GhostOpacity = .45f;

    /// <summary>The place's number among those of its manager.</summary>
    public int index;

    /// <summary>Shows dishes as they lie on their machine.</summary>
    public bool is_exhibition;

    public ProductCarryDTO? ghost;
    public ProductCarryDTO? product;

    public Vector2 scale = Vector2.One;

    /// <summary>Degrees, against the clock.</summary>
    public float rotation;

    public Picture? product_sprite;
    public Picture? ghost_sprite;
    public bool ghost_is_hidden;
    public bool burnt;

    SceneObject? specialFx;

    /// <summary>What is seen of it. Nothing, at first.</summary>
    public Sprite sr => Object.Need<Sprite>();

    public ObjectDepthChild? depth_child => Get<ObjectDepthChild>();

    public OmniPlayer? SetOmniplayer { get; set; }

    public ProductCarryDTO? Product => product;
    public ProductCarryDTO? Ghost => ghost;

    /// <summary>A place on the floor, on a tray or in a hand.</summary>
    public static void Build(SceneObject root)
    {
        root.Add(new Sprite(Pictures.Plain) { Tint = Color.Clear });
        root.Add(new ObjectDepthChild());
        root.Add(new ProductCarry());
    }

    public bool CanGrab() => product is null;

    public bool CanUngrab() => product is not null;

    /// <summary>No ghost is promised here.</summary>
    public bool CanChost() => ghost is null;

    public void Grab(ProductCarryDTO p, OmniPlayer player, bool radioactive)
    {
        if (p.IsNone || p.pg is not { } look)
            return;
        product = p;
        burnt = p.burnt;
        product_sprite = is_exhibition ? look.GetSpriteExhibition(player) : look.GetSprite(player);
        Fit(look, player);
        UpdateFace(player);
        Land();
        if (radioactive)
            TurnOnRadioactiveFX();
    }

    /// <summary>A dish is put down with a little weight.</summary>
    void Land()
    {
        Object.Scale = scale * 1.35f;
        Object.ScaleTo(scale, .2f).By(Ease.OutBack).OwnedBy(this);
    }

    public ProductCarryDTO? Ungrab(OmniPlayer player)
    {
        TurnOffRadioactiveFx();
        var released = product;
        product = null;
        burnt = false;
        UpdateFace(player);
        return released;
    }

    public void SetGhost(ProductCarryDTO p, OmniPlayer player)
    {
        if (p.IsNone)
            return;
        ghost = p;
        ghost_sprite = p.pg?.GetSprite(player);
        if (p.pg is { } look)
            Fit(look, player);
        UpdateFace(player);
    }

    public void HideGhost(OmniPlayer player)
    {
        if (ghost is null)
            return;
        ghost_is_hidden = true;
        UpdateFace(player);
    }

    public void UpdateFace(OmniPlayer player)
    {
        if (product is not null)
            Draw(burnt ? Burn(product_sprite) : product_sprite, 1);
        else
            Draw(ghost is not null && !ghost_is_hidden ? ghost_sprite : null, GhostOpacity);
    }

    /// <summary>The ghost, whatever is held.</summary>
    public void Show() => Draw(ghost_sprite, GhostOpacity);

    /// <summary>The dish is out of sight for a while, when the cook needs his hands to celebrate.</summary>
    public void UpdateStateView(bool currentState)
    {
        if (product is not null)
            sr.Tint = Color.White.Fade(currentState ? 1 : 0);
    }

    /// <summary>The guest keeps his order secret, or tells it again.</summary>
    public void Switch(bool isHidden)
    {
        if (product is not null || ghost is null || ghost_is_hidden)
            return;
        var look = sr;
        Tweens.To(
            this,
            () => look.Tint,
            tint => look.Tint = tint,
            Color.White.Fade(isHidden ? 0 : GhostOpacity),
            isHidden ? .25f : .5f
        );
    }

    public void SetDepth(int depth) => depth_child?.SetDepth(depth);

    public void SetLayer(string layer) => depth_child?.ForceLayer(layer);

    /// <summary>Green light over a dish that has grown too large.</summary>
    public void TurnOnRadioactiveFX()
    {
        if (specialFx is null && ModifiersInGameManager.Current?.radioactive_fx is { } light)
            specialFx = Object.Child("radioactive", light, new(0, 55));
        specialFx?.Active = true;
        if (product_sprite is { } dish)
            specialFx?.Get<GlowingDish>()?.Show(dish);
    }

    public void TurnOffRadioactiveFx() => specialFx?.Active = false;

    static Picture? Burn(Picture? dish) => dish is null ? null : Pictures.Get(dish.Name, new() { Burnt = true });

    void Fit(IProductGame look, OmniPlayer player) =>
        (scale, rotation) = (look.GetScale(player), look.GetRotation(player));

    void Draw(Picture? picture, float opacity)
    {
        // A secret that is told, or a dish that is served, must not be hidden by what was begun before.
        Tweens.Kill(this);
        var look = sr;
        look.Tint = Color.White.Fade(picture is null ? 0 : opacity);
        if (picture is not null)
            look.Picture = picture;
        Object.Scale = scale;
        Object.Turn = rotation;
    }
}
