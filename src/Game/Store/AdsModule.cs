namespace Kettlorum.Game;

/// <summary>Shows adverts.</summary>
public abstract partial class AdsModule
{
    static readonly PerGame<string> interstitialZone = new(static () => "");

    /// <summary>For which place an advert between two screens is being considered.</summary>
    public static string temp_interstitial_adZone
    {
        get => interstitialZone.Value;
        set => interstitialZone.Value = value;
    }
}
