namespace Kettlorum.Game.Unused;

/// <summary>Shows the frame rate.</summary>
public sealed class FPSDisplay : Component
{
    float _timer;
    int _frameCount;

    /// <summary>The label to write to. If it's null, this component switches itself off.</summary>
    public Label? fpsText;

    /// <summary>Seconds between two updates of the label.</summary>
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
