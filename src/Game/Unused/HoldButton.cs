namespace Kettlorum.Game.Unused;

/// <summary>A button that repeats its action while it's held.</summary>
public sealed class HoldButton : Control
{
    /// <summary>Seconds until a press counts as a hold and the action happens for the first time.</summary>
    public float hold_wait = .5f;

    /// <summary>Seconds between two repetitions while the button is held.</summary>
    public float hold_cooldown = .1f;

    bool mouse_down;
    float timer;

    /// <summary>Raised once when the button is released, even if the pointer is no longer over it.</summary>
    public event Action? onClick;

    public event Action? onPointerHoldUpdate;

    public bool holding { get; private set; }

    public HoldButton()
    {
        Pressed += () => Begin(isDown: true);
        Released += Release;
        PointerLeft += () => Begin(isDown: false);
    }

    void Begin(bool isDown)
    {
        mouse_down = isDown;
        holding = false;
        timer = 0;
    }

    void Release()
    {
        if (Pointer.WasReleased)
            onClick.Raise();
        Begin(isDown: false);
    }

    protected override void Step()
    {
        if (!mouse_down)
            return;
        timer += Time.Delta;
        if (timer <= (holding ? hold_cooldown : hold_wait))
            return;
        holding = true;
        timer = 0;
        onPointerHoldUpdate.Raise();
    }
}
