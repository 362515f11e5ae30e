namespace Kettlorum.Game.Guides;

/// <summary>
/// A lesson on the screen. By default, it lights some areas of the dark screen, shows hands that point there, and waits
/// until the player has used what they point at. Lessons with steps of their own derive from this class (see the folder
/// Lessons).
/// </summary>
public partial class GuideElement : Component
{
    /// <summary>
    /// When a lit area appears, it has this many times its final size. It then shrinks for <see cref="PopSeconds"/>
    /// seconds.
    /// </summary>
    private protected const float HoleStartScale = 10;
    private protected const float PopSeconds = .5f;

    /// <summary>The pointing hands. The steps refer to them, and to the holes, by index.</summary>
    public readonly List<SceneObject> hands = [];

    /// <summary>The lit areas, which are holes in the darkness.</summary>
    public readonly List<SceneObject> holes = [];

    protected readonly List<HoleDTO> o_holes = [];

    /// <summary>The number of steps that the player has completed.</summary>
    protected int step;

    public GuideManager parent { get; private set; } = null!;

    /// <summary>Null for a lesson without steps.</summary>
    Routine? steps;

    /// <summary>
    /// Up to this value of <see cref="step"/>, a press anywhere continues the lesson while the arrow is shown. After
    /// that, the player has to do what the lesson shows.
    /// </summary>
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
    /// Gives the player the lesson's presents, and the money for what it makes them buy. Called once, when the lesson
    /// is prepared, so the player has everything even if they leave in the middle.
    /// </summary>
    internal virtual void GrantPresents() { }

    /// <summary>
    /// Called when the player leaves the lesson early. Whatever the lesson was going to unlock has to be unlocked here.
    /// </summary>
    internal virtual void BreakOff() { }

    /// <summary>Begins the lesson. Called when the player can see the screen.</summary>
    public virtual void Show()
    {
        foreach (var hole in o_holes)
            hole.Show(HoleStartScale, PopSeconds);
        After(PopSeconds, OnShow);
    }

    /// <summary>
    /// Runs the steps of a lesson. If the player has to press something at the end, the last step must call <see
    /// cref="OnShow"/> or <see cref="Offer"/>. Otherwise, it must call <see cref="End"/>.
    /// </summary>
    private protected void RunSteps(IEnumerator<object?> steps) => this.steps = StartRoutine(steps);

    /// <summary>Shows all hands, and lets the player press what they point at.</summary>
    public void OnShow()
    {
        foreach (var hand in hands)
            hand.Active = true;
        AwaitPress();
    }

    /// <summary>Shows one of several hands, and lets the player press what it points at.</summary>
    private protected void Offer(int hand)
    {
        hands[hand].Active = true;
        AwaitPress();
    }

    void AwaitPress()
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
            hole.Hide(HoleStartScale, PopSeconds);
    }

    private protected void End() =>
        parent.HideGuide(
            parent.CurrentGuide()
                ?? throw new InvalidOperationException($"{this} can't end its lesson, because none is running.")
        );

    protected override void Step()
    {
        if (IsDestroyed)
            return; // The player has left the lesson in this frame.
        if (parent.ShowingSkipButton && Pointer.WasPressed && step <= LastTap)
        {
            parent.HideSkipButton();
            step++;
        }
        // If the steps have stopped halfway, for example after an error, the lesson would never end.
        if (steps is { IsRunning: false } && !mustBeInReach)
            End();
        else
            EndIfStuck();
    }

    /// <summary>
    /// Covers a lit control with a button, because the control itself wouldn't do the right thing at this moment. While
    /// the button is disabled, nothing can be pressed there.
    /// </summary>
    private protected Button ButtonOver(int hole, Action click)
    {
        var button = holes[hole].Add(new Button());
        button.Clicked += click;
        button.Clicked += Pieces.Click;
        return button;
    }

    private protected Wait UntilStep(int number) => Wait.Until(() => step >= number);

    /// <summary>A hole in the darkness.</summary>
    /// <param name="scale">The scale of the object at rest.</param>
    protected sealed record HoleDTO(SceneObject rt, Vector2 scale)
    {
        /// <summary>Shows the hole, which shrinks until it fits its target.</summary>
        public void Show(float scale_mult, float duration)
        {
            rt.Active = true;
            Tweens.Kill(rt);
            rt.Scale = scale * scale_mult;
            rt.ScaleTo(scale, duration).InRealTime();
        }

        public void Hide(float scale_mult, float duration)
        {
            Tweens.Kill(rt);
            if (duration > 0)
                rt.ScaleTo(scale * scale_mult, duration).InRealTime().Then(() => rt.Active = false);
            else
                rt.Active = false;
        }
    }
}
