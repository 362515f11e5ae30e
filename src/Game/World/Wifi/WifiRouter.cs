namespace Kettlorum.Game;

/// <summary>Brings the wifi to the couches, and breaks now and then until it is tapped.</summary>
public sealed class WifiRouter : Component
{
    /// <summary>True when it has just broken, false when it works again.</summary>
    public event Action<bool>? onStatusChange;

    public bool is_failing { get; private set; }

    public void Fail() => Set(true);
    public void Fix() => Set(false);

    void Set(bool failing)
    {
        is_failing = failing;
        onStatusChange?.Invoke(failing);
    }
}
