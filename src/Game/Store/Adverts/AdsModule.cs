namespace Kettlorum.Game.Store;

/// <summary>The way to one service that shows adverts. This one has none to show.</summary>
public class AdsModule : Component
{
    static readonly PerGame<string> interstitialZone = new(static () => "");

    /// <summary>The place for which an advert between two screens is being considered.</summary>
    public static string temp_interstitial_adZone
    {
        get => interstitialZone.Value;
        set => interstitialZone.Value = value;
    }

    /// <summary>An advert that pays has ended: whether it was seen to its end, and for which place.</summary>
    public event Action<bool, string>? onEndReward;

    /// <summary>An advert between two screens has ended.</summary>
    public event Action? onEndInterstitial;

    /// <summary>The service has started.</summary>
    public virtual bool IsReady => false;

    /// <summary>It has been asked for an advert that pays, or has yet to start, and has not answered.</summary>
    internal virtual bool IsFetching => false;

    public virtual void Init() { }

    public virtual bool CanReward(string adTag, bool track) => false;

    public virtual bool ShowReward(string adTag, string adZone) => false;

    public virtual bool ShowInterstitial(string adTag) => false;

    public virtual void RequestInterstitialManually() { }

    protected void OnEndReward(bool success, string adZone) => onEndReward?.Invoke(success, adZone);

    protected void OnEndInterstitial() => onEndInterstitial?.Invoke();
}
