namespace Kettlorum.Game.Guides;

/// <summary>
/// One lesson on the screen. By itself it opens its holes, shows its hands, and waits until the player has used what it points at. A lesson with
/// steps of its own derives from this (see the folder Lessons).
/// </summary>
public partial class GuideElement : Component
{
    /// <summary>Holes come from this many times their size, in so many seconds.</summary>
    private protected const float Pop = 10;
    private protected const float PopSeconds = .5f;

    /// <summary>Addressed by their numbers.</summary>
    public readonly List<SceneObject> hands = [];
    public readonly List<SceneObject> holes = [];

    protected readonly List<HoleDTO> o_holes = [];

    /// <summary>How far the player is.</summary>
    protected int step;

    public GuideManager parent { get; private set; } = null!;

    /// <summary>Null for a lesson without steps.</summary>
    Routine? steps;

    /// <summary>Up to this step a tap anywhere goes on, while the arrow shows. After it, the player must do what he is shown.</summary>
    private protected virtual int LastTap => int.MaxValue;

    protected override void Created()
    {
        foreach (var hand in hands)
            hand.Active = false;
        foreach (var hole in holes)
        {
            o_holes.Add(new(hole, hole.Scale));
            hole.Active = false;
        }
    }

    public void SetParent(GuideManager parent) => this.parent = parent;

    /// <summary>
    /// Its presents, once, as it is made ready: whoever leaves in the middle has them. What it makes the player buy, it pays for.
    /// </summary>
    internal virtual void Give() { }

    /// <summary>The player has seen enough. What it was going to open for him opens all the same.</summary>
    internal virtual void BreakOff() { }

    /// <summary>The player can see it.</summary>
    public virtual void Show()
    {
        foreach (var hole in o_holes)
            hole.Show(Pop, PopSeconds);
        After(PopSeconds, OnShow);
    }

    /// <summary>Steps end with <see cref="OnShow"/>, when the player is to press what they have shown, or with <see cref="End"/>.</summary>
    private protected void Teach(IEnumerator<object?> steps) => this.steps = Run(steps);

    /// <summary>The player is to press what the hands point at.</summary>
    public void OnShow()
    {
        foreach (var hand in hands)
            hand.Active = true;
        LetPlayerTry();
    }

    /// <summary>The player is to press what this one of several hands points at.</summary>
    private protected void Offer(int hand)
    {
        hands[hand].Active = true;
        LetPlayerTry();
    }

    void LetPlayerTry()
    {
        parent.OnElementShow();
        mustBeInReach = true;
    }

    public void Hide()
    {
        mustBeInReach = false;
        foreach (var hand in hands)
            hand.Active = false;
        foreach (var hole in o_holes)
            hole.Hide(Pop, PopSeconds);
    }

    private protected void End() =>
        parent.HideGuide(
            parent.CurrentGuide() ?? throw new InvalidOperationException($"{this} goes on without its guide.")
        );

    protected override void Step()
    {
        if (IsGone)
            return; // The player has left it in this very frame.
        if (parent.ShowingSkipButton && Pointer.WasPressed && step <= LastTap)
        {
            parent.HideSkipButton();
            step++;
        }
        // What has broken off in the middle would keep the player for ever.
        if (steps is { IsRunning: false } && !mustBeInReach)
            End();
        else
            LetPlayerGo();
    }

    /// <summary>
    /// A button that lies over a hole, for what the thing there would not do at this moment by itself. Until it is switched on, the thing cannot be
    /// pressed.
    /// </summary>
    private protected Button ButtonOver(int hole, Action click)
    {
        var button = holes[hole].Add(new Button());
        button.Clicked += click;
        button.Clicked += Pieces.Click;
        return button;
    }

    private protected Wait UntilStep(int number) => Wait.Until(() => step >= number);

    /// <summary>A cut-out of the darkness.</summary>
    /// <param name="rt">The hole.</param>
    /// <param name="scale">Its size at rest.</param>
    protected sealed record HoleDTO(SceneObject rt, Vector2 scale)
    {
        /// <summary>Shows the hole, which closes in on what it lights.</summary>
        public void Show(float scale_mult, float duration)
        {
            rt.Active = true;
            Tweens.Kill(rt);
            rt.Scale = scale * scale_mult;
            rt.ScaleTo(scale, duration).Real();
        }

        public void Hide(float scale_mult, float duration)
        {
            Tweens.Kill(rt);
            if (duration > 0)
                rt.ScaleTo(scale * scale_mult, duration).Real().Then(() => rt.Active = false);
            else
                rt.Active = false;
        }
    }
}
