namespace Kettlorum.Game.Day;

/// <summary>The look of the order bubble, and all areas that can be tapped to take the order.</summary>
public sealed partial class TakeOrder
{
    const float FadeSeconds = .3f;

    /// <summary>The outline of the guest, which can be tapped as well. Null while the bubble has no guest.</summary>
    public Collider? collider_char_btn
    {
        get => Object.GetRequired<PointerReaction>().ExtraArea;
        set => Object.GetRequired<PointerReaction>().ExtraArea = value;
    }

    /// <summary>The area over the guest's desk, which can be tapped as well.</summary>
    public required PolygonCollider collider_tray_btn;

    /// <summary>The areas that belong to the bubble: one over the desk, and one around the bubble.</summary>
    public required Collider[] colliders;

    public required Gauge bubble;

    /// <summary>The face that shows the guest's mood.</summary>
    public required Sprite ico_face;

    public required Sprite hand;

    Group cg => Object.GetRequired<Group>();

    /// <summary>The outline of a desk, relative to its middle.</summary>
    static readonly Vector2[] deskOutline =
    [
        new(-10, -36),
        new(53, 0),
        new(53, 36),
        new(11, 60),
        new(-52, 24),
        new(-52, -12),
    ];

    /// <summary>
    /// Builds the order bubble. Its root object is at the height of the guest's knees, and the
    /// visible bubble is above that.
    /// </summary>
    public static void Build(SceneObject root)
    {
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 30 });
        root.Add(new Group());
        root.Add(new PatienceRing());
        var desk = root.Add(new PolygonCollider { Offset = new(52, -52), Points = deskOutline });
        var bubble = root.AddChild("bubble");
        bubble.Position = new(18, 126);
        var around = root.Add(new CircleCollider { Offset = bubble.Position, Radius = 30 });
        var ring = bubble.Add(new Gauge("icon/bubble", new(nameof(GuestMood.Delighted).ToLowerInvariant())));
        var hand = bubble.AddChild("hand").Add(new Sprite("mark/take-order"));
        var face = bubble.AddChild("face");
        face.Position = new(22, -18);
        root.Add(
            new TakeOrder
            {
                register = false,
                // The number of the cook's errand is shown here, on the free side of the bubble.
                manualCenter = true,
                center_offset = bubble.Position + new Vector2(-22, 20),
                collider_tray_btn = desk,
                colliders = [desk, around],
                bubble = ring,
                hand = hand,
                ico_face = face.Add(new Sprite("mark/mood")),
            }
        );
        root.Add(new PointerReaction(bubble));
    }

    void Appear()
    {
        Tweens.Kill(cg);
        cg.Opacity = 1;
        cg.Interactable = true;
        hand.Tint = Color.White;
        foreach (var area in colliders)
            area.IsOn = true;
        bubble.Object.AnimateOpening();
    }

    void Disappear()
    {
        cg.Interactable = false;
        foreach (var area in colliders)
            area.IsOn = false;
        collider_char_btn = null;
        Object.FadeTo(0, FadeSeconds);
    }

    /// <summary>Fades the hand in the bubble, to show that the cook is on the way.</summary>
    void ShowCookComes() => hand.Tint = Color.White.Fade(.4f);

    public void UpdateFace() => ring.UpdateLook();

    /// <summary>Moves the area over the desk that can be tapped. The bubble itself stays where it is.</summary>
    public void SetOffsetSlot(Vector2 offset) => collider_tray_btn.Offset = tray_original_offset + offset;

    /// <summary>
    /// Puts the area that can be tapped over the desk. In a duel the player's own desks are mirrored, so they are on
    /// the other side of their guests.
    /// </summary>
    internal void CoverDesk(SlotDesk desk)
    {
        var side = desk.Object.Scale.X < 0 ? -1 : 1;
        tray_original_offset.X = side * MathF.Abs(tray_original_offset.X);
        collider_tray_btn.Points = [.. deskOutline.Select(point => point with { X = side * point.X })];
    }
}
