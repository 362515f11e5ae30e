namespace Kettlorum.Engine;

/// <summary>
/// Shows part of something larger, which can be scrolled with the pointer or the wheel, and coasts to a stop after a
/// swipe. The scroll position is calculated from the position of the content, so the game may also move the content
/// directly. Runs in real time, because menus can be opened during a pause.
/// </summary>
public sealed partial class ScrollView : Touchable
{
    /// <summary>The fraction of its speed that the content still has after coasting for a second.</summary>
    const float SpeedKept = .135f;

    Vector2 last;
    bool wasPlaced;

    /// <summary>
    /// How long the content takes to spring back after it was dragged past its ends, in seconds. If 0, it can't be
    /// dragged past them.
    /// </summary>
    public float Elasticity { get; set; } = .1f;

    public bool Horizontal { get; set; }
    public bool Vertical { get; set; } = true;

    /// <summary>The child of this object that is scrolled. By default, that's the first child.</summary>
    public SceneObject Content
    {
        get =>
            field ??=
                Object.Children.Count > 0
                    ? Object.Children[0]
                    : throw new InvalidOperationException(
                        $"{this} has no content to scroll. Add a child to its object first."
                    );
        set;
    }

    /// <summary>Raised whenever the content has moved, whether the player or the game has moved it.</summary>
    public event Action? Scrolled;

    public bool IsDragging { get; private set; }

    /// <summary>The velocity of the content, in units per second. To scroll down, the content moves up.</summary>
    public Vector2 Velocity { get; set; }

    /// <summary>
    /// How far the content is scrolled to the right and down, in units. At (0,0), its upper left corner is visible.
    /// </summary>
    public Vector2 ScrollPosition
    {
        get => PositionAt(Content.Size, Object.Size);
        set
        {
            wasPlaced = true;
            var by = value - ScrollPosition;
            var move = new Vector2(Horizontal ? -by.X : 0, Vertical ? by.Y : 0);
            if (move != default)
                Content.Position += move;
        }
    }

    Vector2 PositionAt(Vector2 contentSize, Vector2 viewSize)
    {
        // The offset from the upper left corner of the view to that of the content.
        var topLeft = new Vector2(0, 1);
        var offset = Content.Position + contentSize * (topLeft - Content.Pivot) - viewSize * (topLeft - Object.Pivot);
        return offset * new Vector2(-1, 1);
    }

    /// <summary>The <see cref="ScrollPosition"/> at which the end of the content is reached.</summary>
    public Vector2 MaxScroll => Vector2.Max(default, Content.Size - Object.Size);

    /// <summary>
    /// The scroll position as a fraction: (0,0) is the lower left end, (1,1) the upper right. A list begins at (0,1).
    /// </summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var position = ScrollPosition;
            var maxScroll = MaxScroll;
            return new(
                maxScroll.X > 0 ? position.X / maxScroll.X : 0,
                maxScroll.Y > 0 ? 1 - position.Y / maxScroll.Y : 1
            );
        }
        set
        {
            Layouts.UpdateAll(); // Updates the length of a list that was just filled.
            ScrollPosition = new Vector2(value.X, 1 - value.Y) * MaxScroll;
        }
    }

    public ScrollView()
    {
        DragBegan += BeginDrag;
        Dragged += Drag;
        DragEnded += EndDrag;
        WheelTurned += TurnWheel;
    }

    /// <summary>Stops the content where it is.</summary>
    public void StopMovement()
    {
        Velocity = default;
        glide = null;
    }

    protected internal override void Started()
    {
        if (!wasPlaced)
            ScrollPosition = default;
        Object.Add(new PositionKeeper(this));
        Content.Add(new Culling(Object));
    }

    protected internal override void Step()
    {
        var seconds = Time.RealDelta;
        if (seconds <= 0)
            return;
        if (!IsDragging)
            Coast(seconds);
        else
            Velocity = SpeedAfter(seconds);
        if (IsEndless)
            WrapItems();
        if (Content.Position == last)
            return;
        last = Content.Position;
        Scrolled.Raise();
    }

    /// <summary>
    /// The velocity at which the player drags the content, smoothed over several frames, so that a trembling hand
    /// doesn't matter.
    /// </summary>
    Vector2 SpeedAfter(float seconds) =>
        Vector2.Lerp(Velocity, (Content.Position - last) / seconds, Math.Min(1, seconds * 10));

    /// <summary>
    /// True if there was a press in this frame and the pointer has hardly moved since. The button may already have been
    /// released again.
    /// </summary>
    static bool IsTapped =>
        Pointer.WasPressed && Vector2.Distance(Pointer.Position, Pointer.PressedAt) <= Pointer.DragDistance;

    void Coast(float seconds)
    {
        if (glide is { } target)
        {
            Glide(target, seconds);
            return;
        }
        if (IsPointedAt && (Pointer.IsDown || IsTapped))
            Velocity = default; // The player has stopped it with a press.
        var position = ScrollPosition;
        var maxScroll = MaxScroll;
        // To scroll to the right, the content has to move left, and to scroll down, it has to move up.
        var right = -Velocity.X;
        var down = Velocity.Y;
        if (Horizontal)
            Coast(ref position.X, ref right, maxScroll.X, seconds);
        if (Vertical)
            Coast(ref position.Y, ref down, maxScroll.Y, seconds);
        Velocity = new(-right, down);
        ScrollPosition = position;
    }

    void Coast(ref float position, ref float speed, float maxScroll, float seconds)
    {
        var end = Within(position, maxScroll);
        if (position == end || Elasticity <= 0)
        {
            speed = MathF.Abs(speed) < 1 ? 0 : speed * MathF.Pow(SpeedKept, seconds);
            position = end + speed * seconds;
            if (Elasticity > 0 || position == Within(position, maxScroll))
                return;
            position = Within(position, maxScroll);
            speed = 0;
            return;
        }
        // A critically damped spring pulls the content back to its end without overshooting.
        var stiffness = 2 / Elasticity;
        var overshoot = position - end;
        var decay = MathF.Exp(-stiffness * seconds);
        var change = (speed + stiffness * overshoot) * seconds;
        position = end + (overshoot + change) * decay;
        speed = (speed - stiffness * change) * decay;
        if (MathF.Abs(position - end) < .1f)
        {
            position = end;
            speed = 0;
        }
    }

    /// <summary>The nearest <see cref="ScrollPosition"/> that the content can be scrolled to.</summary>
    Vector2 Within(Vector2 position)
    {
        var maxScroll = MaxScroll;
        var current = ScrollPosition;
        return new(
            Horizontal ? Within(position.X, maxScroll.X) : current.X,
            Vertical ? Within(position.Y, maxScroll.Y) : current.Y
        );
    }

    float Within(float position, float maxScroll) => IsEndless ? position : Math.Clamp(position, 0, maxScroll);

    /// <summary>
    /// Keeps the scroll position when the content or the view changes its size, so that the player still sees the same
    /// lines.
    /// </summary>
    sealed class PositionKeeper(ScrollView view) : LayoutComponent
    {
        Vector2 contentSize = view.Content.Size;
        Vector2 viewSize = view.Object.Size;

        protected override void MarkOutdated() { }

        protected internal override bool UpdateLayout()
        {
            if (contentSize == view.Content.Size && viewSize == view.Object.Size)
                return false;
            var before = view.PositionAt(contentSize, viewSize);
            contentSize = view.Content.Size;
            viewSize = view.Object.Size;
            view.ScrollPosition = view.Within(before);
            return true;
        }
    }
}
