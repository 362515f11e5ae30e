namespace Kettlorum.Game;

/// <summary>Decides which offer the player sees next. So far there is none.</summary>
public sealed partial class MallerManager : OnePerGame<MallerManager>
{
    /// <summary>The offer to be rid of adverts has not been shown yet.</summary>
    public bool first_show_remove_ads;

    /// <summary>Adverts seen between two screens.</summary>
    public int current_Interstitial_view;

    /// <summary>Offers that show themselves. Each tells whether there was something to show.</summary>
    public bool ShowVipPass() => false;
    public bool ShowLostVipPass() => false;
    public bool ShowLocalEvent() => false;
    public bool AutoShowStarterPack() => false;
    public bool AutoShowGenericPack() => false;
    public bool ShowGlobalEventPack() => false;
    public bool ShowSmartBoostSkills(string skill) => false;

    /// <summary>One currency that is short.</summary>
    /// <param name="curr">What the thing costs.</param>
    /// <param name="txt">The price that the player has just read.</param>
    public sealed record AffordDTO(CurrencySTO curr, Label? txt = null);

    /// <summary>Something was too dear: shows which price, and where more is to be had.</summary>
    public void ShowMallerMenu(string itemId, string contentType, IReadOnlyList<AffordDTO> affords)
    {
        SoundManager.instance.PlayFx("order-wrong");
        foreach (var price in affords) price.txt?.Object.Shake(6, .4f);
    }

    /// <summary>Opens the store. So far it is closed.</summary>
    public void ShowShopMaller(ShopPacksCategory category) { }

    /// <summary>Offers energy for the foodtruck. Tells whether there was something to show.</summary>
    public bool ShowRefillEnergy() => false;
}
