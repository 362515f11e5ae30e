namespace Kettlorum.Game.Unused;

/// <summary>A button that goes on doing what it does for as long as it is held.</summary>
public sealed class HoldButton : Control
{
    /// <summary>Seconds until a press is a hold, and from then on between two repetitions.</summary>
    public float hold_wait = .5f;
    public float hold_cooldown = .1f;

    bool mouse_down;
    float timer;

    /// <summary>Once, when it is let go, wherever the pointer is by then.</summary>
    public event Action? onClick;

    public event Action? onPointerHoldUpdate;

    public bool holding { get; private set; }

    public HoldButton()
    {
        Pressed += () => Begin(isDown: true);
        Released += Release;
        Left += () => Begin(isDown: false);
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
            onClick.TellEach();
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
        onPointerHoldUpdate.TellEach();
    }
}
