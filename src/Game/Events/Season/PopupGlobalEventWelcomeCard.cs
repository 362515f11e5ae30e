using static Kettlorum.Game.Core.GameConfig;

namespace Kettlorum.Game.Events;

/// <summary>
/// A card that sells a small item for the season, while it is in stock. It is shown below the teapots, which sell the
/// season pass.
/// </summary>
public abstract class PopupGlobalEventWelcomeCard : Component
{
    const float Width = 364;
    const float Height = 60;

    SceneObject btn_purchase = null!;

    /// <summary>True while a countdown is shown in place of the price.</summary>
    bool isWaiting;

    public required PopupGlobalEventWelcome popupWelcome { get; init; }
    public required PopupGlobalEventWelcomePurchasesVal22 popupPurchases { get; init; }

    /// <summary>The store's id for the item.</summary>
    protected abstract string pid { get; }

    private protected abstract string Picture { get; }

    /// <summary>
    /// The text that replaces the price: the time left of an item that the player has bought, or the time until a
    /// sold-out item is available again. Null if the player can buy the item.
    /// </summary>
    private protected virtual Words? Owned =>
        PurchaseManager.instance.HasStock(pid)
            ? default(Words?)
            : Time(PurchaseManager.instance.FindSpecialItem(pid)?.GetETA() ?? 0);

    private protected static Words Time(int seconds) => $"{LocalizationManager.instance.GetTimeShort(seconds)}";

    /// <summary>How many tokens the item contains, or how many seconds it lasts.</summary>
    private protected int Quantity =>
        PurchaseManager.instance.FindSpecialItem(pid)?.parametersInt.FirstOrDefault() ?? 0;

    private protected abstract Words Title { get; }

    protected override void Created()
    {
        Object.Nine("row", Width, Height);
        Object.Picture(Picture, 44, 32 - Width / 2);
        Object.Read(Title, 16, -34, align: 0).FitInto(new(Width - 190, 50));
        btn_purchase = Object.AddChild("price");
    }

    internal void Init()
    {
        btn_purchase.Destroy();
        btn_purchase = Object.AddChild("price");
        btn_purchase.X = Width / 2 - 68;
        var owned = Owned;
        isWaiting = owned is not null;
        if (owned is { } time)
            btn_purchase.Read(time, 18);
        else if (popupPurchases.iap_on && PurchaseManager.instance.FindSpecialItem(pid) is { } item)
            btn_purchase
                .Box()
                .Button($"{item.PriceStamp}", OnClick, Tone.Green, height: 46, width: 118)
                .Named($"buy {Object.Name}");
    }

    protected override void Enabled() => RealTimer.instance.onTick += Tick;

    protected override void Disabled()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= Tick;
    }

    /// <summary>
    /// Updates the countdown. A price isn't rebuilt, because it is a button, which would disappear while the player is
    /// pressing it.
    /// </summary>
    void Tick()
    {
        if (isWaiting)
            Init();
    }

    void OnClick()
    {
        SoundManager.instance.PlayFx("ui-click");
        PurchaseManager.instance.BuyProductID(pid, "PopupGlobalEventWelcomeCard", OnPurchaseIAP);
    }

    /// <summary>Called after a purchase. The player already has the item.</summary>
    void OnPurchaseIAP(bool success, string product_id)
    {
        if (IsDestroyed || !success)
            return;
        popupPurchases.RefreshCards();
        SoundManager.instance.PlayFx("coin-cash");
        Object.Bump();
        OnReach();
    }

    /// <summary>Called after a purchase, to show the player what the item does.</summary>
    private protected virtual void OnReach() { }
}

/// <summary>The card that sells some of the season's tokens.</summary>
public sealed class PopupGlobalEventWelcomeCardHarvest : PopupGlobalEventWelcomeCard
{
    const float SeenSeconds = .8f;

    protected override string pid => PID_VAL22_EV_POTIONS1;
    private protected override string Picture => SeasonLook.Token;
    private protected override Words Title => new("xm21_ev_potion_title", ("[0]", $"{Quantity}"));

    /// <summary>Slides back to the cups, into which the tokens are poured.</summary>
    private protected override void OnReach() => AfterReal(SeenSeconds, () => popupWelcome.OnClick("back"));
}

/// <summary>The card that doubles the tokens from days and missions for an hour.</summary>
public sealed class PopupGlobalEventWelcomeCardMulti : PopupGlobalEventWelcomeCard
{
    static GlobalEventManager.EventDTO Season => PopupGlobalEventWelcome.Season;

    /// <summary>The store has two ids for the item: one for the pumpkin season, and one for all others.</summary>
    protected override string pid => Season.Season?.Id == "pumpkin" ? PID_HW21_EV_MULTI : PID_XM21_EV_MULTI;

    private protected override string Picture => "interface/store/multi";
    private protected override Words Title =>
        new(
            RewardModLevels.IsPossibleAnywhere ? "season_double_desc" : "season_double_early",
            ("[0]", $"{LocalizationManager.instance.GetTimeLength(Quantity)}")
        );

    /// <summary>
    /// Shows how long the player's tokens are still doubled. The card can't be bought again during that time.
    /// </summary>
    private protected override Words? Owned =>
        Season.IsMultiplierActive() ? Time(Season.MultiplierTimeLeft()) : base.Owned;
}
