using static Kettlorum.Game.Economy.EmpowerManager.EmpowerStatusDTO;

namespace Kettlorum.Game.Shop;

/// <remarks>This file adds cooking, paying to finish earlier, and collecting the finished portions.</remarks>
public sealed partial class CupboardRecipeItem
{
    const float CollectSeconds = .4f;

    readonly DoubleClick purchase = new();

    int prev_speed_price;

    /// <summary>Seconds until the portions are ready, as of the last update.</summary>
    int busy_eta;

    /// <summary>The number of portions that weren't ready yet, as of the last update.</summary>
    int stockPending;

    /// <summary>True if the next portions cost nothing, because they're part of a lesson.</summary>
    bool is_free;

    /// <summary>True if the player has paid to finish earlier. The portions are collected a moment later.</summary>
    bool isCollecting;

    public void SetFree(bool is_free)
    {
        this.is_free = is_free;
        btn_free_upgrade.Active = !is_free;
        btn_free_upgrade_free.Active = is_free;
    }

    public void TryCook()
    {
        var price = Recipe.CookPrice with { value = is_free ? 0 : Recipe.CookPrice.value * free_quant_to_cook };
        // Even a failed attempt uses up the free portions. Players can't lose them that way, because the button is
        // disabled while nothing can be cooked.
        SetFree(false);
        if (
            !Recipe.CanCook(free_quant_to_cook)
            || !Sell(price, free_upgrade_price_txt, () => Recipe.Cook(free_quant_to_cook))
        )
            return;
        parent_window.ClampRequests();
        free_quant_to_cook = 0;
        Refresh(punchStock: false);
    }

    bool Sell(CurrencySTO price, Label txt, Action give) =>
        Checkout.Sell(
            "none",
            TrackingAnalManager.SINK_CUPBOARD,
            new Price(price, txt) { ParticleOrigin = chachin_start.WorldPosition },
            give
        );

    public CurrencySTO GetSpeedUpPrice() =>
        new(CurrencyId.Gems, Math.Max(1, MathF.Ceiling(busy_eta / GameConfig.CUPBOARD_ACCEL_PRICE)), "");

    public void TrySpeedUp()
    {
        // The portions may have become ready since the last check.
        RefreshStatus();
        if (status != CookStatus.Busy || !Sell(GetSpeedUpPrice(), busy_speed_price_txt, Recipe.SpeedUp))
            return;
        RefreshStatus();
        ready_btn_collect.Active = false;
        isCollecting = true;
        After(CollectSeconds, CollectAfterSpeedUp);
        MissionCount.AccelCupboard.Add(stockPending, LevelManager.instance.Stage);
    }

    void CollectAfterSpeedUp()
    {
        Collect();
        SoundManager.instance.PlayFx("cupboard-collect");
    }

    public void Collect()
    {
        purchase.Begin(); // Ignores a double click, because a button with a price appears where "Put away" was.
        CancelCalls(nameof(CollectAfterSpeedUp));
        CollectPortions();
        Refresh(punchStock: true);
        ready_btn_collect.Active = true;
    }

    void CollectPortions()
    {
        isCollecting = false;
        var portions = Recipe.status.cook_stock;
        Recipe.Collect();
        SaveManager.instance.Save(saveCloud: false, "cupboard");
        MissionTrackerInGame.ReportPrepareDishExceptSt($"{LevelManager.instance.Stage}", portions);
    }
}
