namespace Kettlorum.Game.PowerUps;

/// <remarks>The look of the button.</remarks>
public sealed partial class PowerUpOverlaySlot
{
    internal const float Size = 84;

    const float HintWidth = 190;
    const float HintSeconds = 2.5f;
    const float HelpSeconds = 8;

    /// <summary>How grey the button is while the power-up can't be used, from 0 to 1.</summary>
    public float should_not_desaturation = .25f;

    Button btn_power = new();
    Gauge img_power = null!;
    UiEffectBlob blob = new();
    Sprite img_glow = null!;
    SceneObject selection_stock_bg = null!;
    SceneObject selection_buy_bg = null!;
    Label selection_stock = null!;
    SceneObject? hint;
    SceneObject? help;

    protected override void Created()
    {
        Object.Size = new(Size);
        img_glow = Object.Picture("interface/kit/halo", Size * 1.5f).GetRequired<Sprite>();
        img_glow.Tint = Color.White.Fade(0);
        var face = Object.AddChild("face");
        face.Size = new(Size);
        img_power = face.Add(new Gauge(Pieces.ArtOf("power-fast-button")) { Grey = should_not_desaturation });
        blob = face.Add<UiEffectBlob>();
        selection_stock_bg = Badge("stock");
        selection_buy_bg = Badge("buy");
        selection_stock = selection_stock_bg.Read("", 17).Fit(Size * .26f);
        selection_buy_bg.Read($"+", 22, y: 1).Tint = Color.Hex("#3F9A2B");
        btn_power = Object.Add<Button>();
        btn_power.Clicked += OnClick;
    }

    /// <summary>Creates a badge on the empty tag that the button's picture has at its lower right.</summary>
    SceneObject Badge(string name)
    {
        // As a child of the picture, the badge grows and shrinks together with the tag.
        var badge = img_power.Object.AddChild(name);
        badge.Position = new(Size * .3f, Size * -.34f);
        return badge;
    }

    void Glow(bool value)
    {
        glowing = value;
        img_power.Grey = value ? 0 : should_not_desaturation;
        Tweens.Kill(img_glow);
        Tweens.To(
            img_glow,
            () => img_glow.Tint,
            tint => img_glow.Tint = tint,
            Color.White.Fade(value ? 1 : 0),
            value ? .3f : .15f
        );
    }

    /// <param name="punch">If true, an animation draws the player's attention to the change.</param>
    public void OnStockChange(bool punch)
    {
        var hasStock = Power.Stock > 0;
        selection_stock_bg.Active = hasStock;
        selection_buy_bg.Active = !hasStock;
        selection_stock.Words = $"{Power.Stock}";
        if (punch)
            UIAnimationUtils.SafePunch(hasStock ? selection_stock_bg : selection_buy_bg, new(.25f), .3f);
    }

    /// <summary>Explains for a moment why the power-up can't be used.</summary>
    public void ShowTooltip(string loc_identifier)
    {
        hint?.Destroy();
        hint = Object.Bubble(bubble => bubble.Display(new(loc_identifier), 17), HintWidth);
        hint.Y = Size / 2;
        After(HintSeconds, hint.Destroy);
    }

    /// <summary>
    /// True while the explanation of any button is open. It covers the buttons beside it, so only
    /// one is shown at a time.
    /// </summary>
    static bool IsAnyExplained =>
        PowerUpIngameManager.instance?.slots.Any(static slot => slot.help is { IsDestroyed: false }) == true;

    /// <summary>
    /// Points at the button and explains what power-ups are, which each player sees only once. The next time, it
    /// explains what this power-up does.
    /// </summary>
    public void ShowHelp()
    {
        string[] lessons = ["help_powerup", Power.desc_identifier];
        if (
            TutorialManager.Current?.fab_help is not { } pointer
            || Array.Find(lessons, GuideManager.instance.TryMarkHelpShown) is not { } lesson
        )
            return;
        help = Object.AddChild(lesson, pointer);
        After(HelpSeconds, help.Destroy);
    }

    public void HideHelp() => help?.Destroy();
}
