namespace Kettlorum.Tests.Shop;

/// <summary>Base class for tests in the shop. A test may bring its own machines in place of the diner's.</summary>
public abstract class ShopVisit : Evening
{
    protected static BalanceManager Wallet => BalanceManager.instance;
    protected static (float Coins, float Gems) Money =>
        (Wallet.GetCurrency(CurrencyId.Coins), Wallet.GetCurrency(CurrencyId.Gems));

    protected static void SetBalance(CurrencyId currency, float amount) =>
        Wallet.AddCurrency(currency, amount - Wallet.GetCurrency(currency), "nope");

    protected static TestGame Enter(
        SpotDTO[]? spots = null,
        float coins = 1000,
        float gems = 100,
        ShopWindow.ShopCategoryId tab = default,
        Action? prepare = null,
        IPreferenceStore? disk = null
    )
    {
        foreach (var level in (spots ?? []).SelectMany(static spot => spot.levels))
        {
            level.name_identifier = "wifi";
            level.desc_identifier = "wifi_desc1";
        }
        var game = new TestGame(
            new Preferences(disk),
            begin: () =>
            {
                Begin(spots);
                MarkGuidesAsSeen();
                SetBalance(CurrencyId.Coins, coins);
                SetBalance(CurrencyId.Gems, gems);
                prepare?.Invoke();
                PopupManager.instance.OnAddressableInit(static () => { });
            }
        );
        OpenShop(game, tab);
        return game;
    }

    /// <summary>Marks all guides as seen, which also opens the skills page.</summary>
    protected static void MarkGuidesAsSeen()
    {
        foreach (var guide in GuideManager.instance.elements)
            GuideManager.instance.HideGuide(guide.id);
    }

    protected static void OpenShop(TestGame game, ShopWindow.ShopCategoryId tab = default)
    {
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            popup => popup!.GetInChildren<ShopWindow>()!.default_category = tab
        );
        game.PlayUntil(static () => Sees<PopupShop>(), what: "the shop");
    }

    /// <summary>The machines in the list, with the selected one in brackets.</summary>
    protected static string List =>
        string.Join(
            ' ',
            from item in Scenes.FindAll<ShopItemUpgrade>()
            where !item.IsDestroyed
            select item.Get<Button>()!.Interactable ? item.Id : $"[{item.Id}]"
        );
}
