namespace Kettlorum.Game.Day;

/// <summary>
/// A place for one dish: a hand, or a place on a tray or on a machine. While the dish is missing, the place can
/// show a faint ghost of it.
/// </summary>
public sealed partial class ProductCarry : Component
{
    const float GhostOpacity = .45f;

    /// <summary>The index of the place in its <see cref="ProductCarryManager"/>.</summary>
    public int index;

    /// <summary>True if dishes are shown as they look on the machine that makes them.</summary>
    public bool is_exhibition;

    public ProductCarryDTO? ghost;
    public ProductCarryDTO? product;

    public Vector2 scale = Vector2.One;

    /// <summary>Degrees, counter-clockwise.</summary>
    public float rotation;

    public Picture? product_sprite;
    public Picture? ghost_sprite;
    public bool ghost_is_hidden;
    public bool burnt;

    SceneObject? specialFx;

    /// <summary>The sprite of the dish. It is invisible at first.</summary>
    public Sprite sr => Object.GetRequired<Sprite>();

    public ObjectDepthChild? depth_child => Get<ObjectDepthChild>();

    public OmniPlayer? SetOmniplayer { get; set; }

    public ProductCarryDTO? Product => product;
    public ProductCarryDTO? Ghost => ghost;

    /// <summary>Builds an empty place for a dish.</summary>
    public static void Build(SceneObject root)
    {
        root.Add(new Sprite(Pictures.Plain) { Tint = Color.Clear });
        root.Add(new ObjectDepthChild());
        root.Add(new ProductCarry());
    }

    public bool CanGrab() => product is null;

    public bool CanUngrab() => product is not null;

    /// <summary>Returns true if the place has no ghost yet.</summary>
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

    /// <summary>Animates a dish that is put down, so that it seems to have some weight.</summary>
    void Land()
    {
        Object.Scale = scale * 1.35f;
        Object.ScaleTo(scale, .2f).WithEase(Ease.OutBack).OwnedBy(this);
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

    /// <summary>
    /// Draws the ghost, which is a faint image of the ordered dish, even if the place already holds a dish.
    /// </summary>
    public void Show() => Draw(ghost_sprite, GhostOpacity);

    /// <summary>Shows or hides the dish. It's hidden while the cook is sad about a lost day.</summary>
    public void UpdateStateView(bool currentState)
    {
        if (product is not null)
            sr.Tint = Color.White.Fade(currentState ? 1 : 0);
    }

    /// <summary>Hides the ghost when the guest forgets the order, or shows it again.</summary>
    public void Switch(bool isHidden)
    {
        if (product is not null || ghost is null || ghost_is_hidden)
            return;
        var sprite = sr;
        Tweens.To(
            this,
            () => sprite.Tint,
            tint => sprite.Tint = tint,
            Color.White.Fade(isHidden ? 0 : GhostOpacity),
            isHidden ? .25f : .5f
        );
    }

    public void SetDepth(int depth) => depth_child?.SetDepth(depth);

    public void SetLayer(string layer) => depth_child?.ForceLayer(layer);

    /// <summary>Shows a green glow over an oversized dish.</summary>
    public void TurnOnRadioactiveFX()
    {
        if (specialFx is null && ModifiersInGameManager.Current?.radioactive_fx is { } template)
            specialFx = Object.AddChild("radioactive", template, new(0, 55));
        specialFx?.Active = true;
        if (product_sprite is { } dish)
            specialFx?.Get<GlowingDish>()?.Show(dish);
    }

    public void TurnOffRadioactiveFx() => specialFx?.Active = false;

    static Picture? Burn(Picture? dish) => dish is null ? null : Pictures.Get(dish.Name, new() { Burnt = true });

    void Fit(IProductGame look, OmniPlayer player)
    {
        scale = look.GetScale(player);
        rotation = look.GetRotation(player);
    }

    void Draw(Picture? picture, float opacity)
    {
        // Stop any fade that is still running. It could hide a dish that has just been served or remembered.
        Tweens.Kill(this);
        var sprite = sr;
        sprite.Tint = Color.White.Fade(picture is null ? 0 : opacity);
        if (picture is not null)
            sprite.Picture = picture;
        Object.Scale = scale;
        Object.Rotation = rotation;
    }
}
