namespace Kettlorum.Game;

/// <summary>A lucky bag: turns a budget into prizes. So far it is empty.</summary>
public sealed class Fukubukuro
{
    /// <summary>What may be in it.</summary>
    public sealed class PresetDTO;

    /// <summary>For bags that were bought, and for those that were won.</summary>
    public static readonly PresetDTO iap_preset = new(), ads_preset = new();

    public Fukubukuro(float budget, PresetDTO preset, string tag) { }

    /// <summary>Puts what is in it into a bundle, which gives it.</summary>
    public void GetPurchasePrizes(PopupClaimPrizeDTO extras, string tag, string subTag) { }
}
