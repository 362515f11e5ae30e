namespace Kettlorum.Game.Day;

/// <summary>
/// The icon of a modifier on a round plate, with a ring that shows how much of it is left. Pranks have a frilled plate.
/// </summary>
public sealed class ModifierIconObject : Component
{
    internal const float Size = 80;
    const float ToYellow = .2f;
    const float ToNormal = .35f;

    static readonly Color normal_color = Color.White;
    static readonly Color no_color = Color.Hex("#FF6A8E");

    readonly Gauge timer;

    public string id { get; }

    /// <summary>Raised every second, after the ring has been updated.</summary>
    public event Action? onTick;

    internal ModifierIconObject(SceneObject root, string id, float size = Size)
    {
        this.id = id;
        root.Size = new(size);
        var isPrank =
            TokenEventManager.instance.GetTokenEvent().GetSlot(SlotOf(id), out var slot) && slot.reward_type == "PRANK";
        timer = root.Add(new Gauge("interface/season/modifier", new(isPrank ? "prank" : "good")));
        root.Picture($"interface/icons/modifier/{SlotOf(id).Replace('_', '-')}", size * .5f, y: size * .025f);
    }

    /// <summary>
    /// Returns the id of the slot on the carousel that gives the modifier. The texts and pictures of the
    /// modifier use this id.
    /// </summary>
    internal static string SlotOf(string id) => id.ToLowerInvariant();

    /// <summary>Starts to show how much of the modifier is left.</summary>
    public void Init()
    {
        RealTimer.instance.onTick += OnRealTick;
        UpdateFillAmount(forced: false, 0);
    }

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
    }

    public void UpdateFillAmount(bool forced, float value)
    {
        if (forced)
            timer.Fraction = value;
        else if (ModifiersManager.instance.GetActiveModifier(id, out var mod))
            timer.Fraction = mod.Remainder();
    }

    void OnRealTick()
    {
        UpdateFillAmount(forced: false, 0);
        onTick.Raise();
    }

    /// <summary>Makes the ring glow, because the modifier now lasts longer.</summary>
    public void UpdateGlow()
    {
        Tweens.Kill(this);
        Tweens
            .To(this, () => timer.RingTint, value => timer.RingTint = value, no_color, ToYellow)
            .WithEase(Ease.InOutSine)
            .Loop(4, yoyo: true)
            .Then(() => Tweens.To(this, () => timer.RingTint, value => timer.RingTint = value, normal_color, ToNormal));
    }
}
