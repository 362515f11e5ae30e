namespace Kettlorum.Game.Unused;

/// <summary>Shows how many frames a second the game manages.</summary>
public sealed class FPSDisplay : Component
{
    float _timer;
    int _frameCount;

    /// <summary>Where to write. Without it there is nothing to do.</summary>
    public Label? fpsText;

    /// <summary>Seconds from one look to the next.</summary>
    public float updateFrequency = .25f;

    protected override void Started() => IsOn = fpsText is not null;

    protected override void Step()
    {
        _timer += Time.RealDelta;
        _frameCount++;
        if (_timer < updateFrequency)
            return;
        fpsText!.Words = $"FPS: {_frameCount / _timer:F0}";
        _timer = 0;
        _frameCount = 0;
    }
}
