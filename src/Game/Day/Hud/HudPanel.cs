namespace Kettlorum.Game.Day;

/// <summary>A part of the HUD that can slide out of sight and back.</summary>
/// <param name="hiddenOffset">The offset from the normal position to the one that is out of sight.</param>
public sealed class HudPanel(Vector2 hiddenOffset) : Component
{
    const float Seconds = .3f;

    Vector2 show;

    protected override void Created() => show = Object.Position;

    public bool IsShown { get; private set; } = true;

    public void Show() => SlideTo(isShown: true);

    public void Hide() => SlideTo(isShown: false);

    /// <summary>Hides the panel immediately, without sliding.</summary>
    public void StartHidden()
    {
        IsShown = false;
        Object.Position = show + hiddenOffset;
    }

    void SlideTo(bool isShown)
    {
        IsShown = isShown;
        Tweens.Kill(this);
        Object.MoveTo(isShown ? show : show + hiddenOffset, Seconds).OwnedBy(this);
    }
}
