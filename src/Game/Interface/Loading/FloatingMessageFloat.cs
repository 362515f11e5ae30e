namespace Kettlorum.Game.Interface;

/// <summary>A toast: a short message that pops up, stays for a moment and disappears by itself.</summary>
public sealed class FloatingMessageFloat : Component
{
    const float PopSeconds = .25f;
    const float Margin = 26;
    const float Height = 54;

    public required Label textMsg;
    public required SceneObject box;

    /// <summary>Seconds until the message disappears. This value counts down while the message is visible.</summary>
    public float time = 2.5f;

    /// <summary>
    /// True while a message is shown. The next one replaces its text instead of opening a second box.
    /// </summary>
    bool is_busy;

    /// <summary>
    /// Builds the message near the bottom of the screen, on top of other things. It never blocks the pointer.
    /// </summary>
    internal static void Build(SceneObject root)
    {
        root.Add(new Anchored { Bottom = 46 });
        var box = root.Nine("row", 0, Height).Object;
        root.Add(new FloatingMessageFloat { box = box, textMsg = box.Read("", 21) });
        box.Active = false;
    }

    protected override void Enabled() => is_busy = false;

    public void Show(string msg, float time)
    {
        this.time = time;
        textMsg.Text = msg;
        box.Size = new(textMsg.TextSize.X + 2 * Margin, Height);
        if (is_busy)
            return;
        StopRoutines();
        StartRoutine(Showing());
    }

    IEnumerator<object?> Showing()
    {
        Tweens.Kill(box); // The previous message may still be shrinking, and would then hide this one.
        is_busy = box.Active = true;
        box.Scale = new(.3f);
        box.ScaleTo(1, PopSeconds).WithEase(Ease.OutBack).InRealTime();
        for (; time > 0; time -= Time.RealDelta)
            yield return null;
        box.ScaleTo(0, PopSeconds).WithEase(Ease.InBack).InRealTime().Then(() => box.Active = false);
        is_busy = false;
    }
}
