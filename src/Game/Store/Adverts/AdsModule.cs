namespace Kettlorum.Game.Store;

/// <summary>
/// The base class for connections to a service that shows adverts. This class itself never has an advert to show.
/// </summary>
public class AdsModule : Component
{
    static readonly PerGame<string> interstitialZone = new(static () => "");

    /// <summary>The place for which an interstitial advert was last requested.</summary>
    public static string temp_interstitial_adZone
    {
        get => interstitialZone.Value;
        set => interstitialZone.Value = value;
    }

    /// <summary>
    /// Raised when a rewarded advert has ended, with true if the player has watched all of it, and with the zone for
    /// which it was shown.
    /// </summary>
    public event Action<bool, string>? onEndReward;

    public event Action? onEndInterstitial;

    /// <summary>True once the service has started.</summary>
    public virtual bool IsReady => false;

    /// <summary>True while the service is starting, or is loading a rewarded advert.</summary>
    internal virtual bool IsFetching => false;

    public virtual void Init() { }

    public virtual bool CanReward(string adTag, bool track) => false;

    public virtual bool ShowReward(string adTag, string adZone) => false;

    public virtual bool ShowInterstitial(string adTag) => false;

    public virtual void RequestInterstitialManually() { }

    protected void OnEndReward(bool success, string adZone) => onEndReward?.Invoke(success, adZone);

    protected void OnEndInterstitial() => onEndInterstitial?.Invoke();
}
