using static Kettlorum.Game.Economy.EmpowerManager;
using static Kettlorum.Game.Economy.EmpowerManager.EmpowerStatusDTO;

namespace Kettlorum.Game.Shop;

/// <summary>
/// A dish that can be cooked ahead. The left half shows the number of portions and the spices that the dish needs, the
/// right half what the player can do now. CupboardRecipeItem.Quantity.cs lets them choose how many portions to cook,
/// and CupboardRecipeItem.Cooking.cs handles paying, cooking and collecting.
/// </summary>
public sealed partial class CupboardRecipeItem : Component
{
    static readonly Vector2 punch = new(.25f);

    CupboardRecipes parent_window = null!;

    /// <summary>The status that is shown. Null until the first update.</summary>
    CookStatus? status;

    /// <summary>True while the row is updated once a second, because the dish is cooking.</summary>
    bool subscribedToTick;

    public ProductDTO product { get; private set; } = null!;

    internal EmpowerDTO Recipe =>
        product.empower
        ?? throw new InvalidOperationException(
            $"Dish '{product.Id}' can't be cooked ahead, so it must not be in the cupboard."
        );

    protected override void Started() => SetFree(is_free);

    protected override void Destroyed()
    {
        FollowTick(false);
        // The player has already paid a gem to finish earlier, so the portions are collected even if the cupboard
        // closes.
        if (isCollecting && SaveManager.Exists)
            CollectPortions();
    }

    void FollowTick(bool follows)
    {
        if (follows == subscribedToTick || !RealTimer.Exists)
            return;
        subscribedToTick = follows;
        if (follows)
            RealTimer.instance.onTick += RefreshStatus;
        else
            RealTimer.instance.onTick -= RefreshStatus;
    }

    public void OnClick(string id)
    {
        // Ignores the second half of a double click. Otherwise the player could pay again, because the next price
        // appears in the place of the button that they have just pressed.
        if (id is "free-upgrade" or "busy-speedup" or "ready-collect" && purchase.IsSecond())
            return;
        switch (id)
        {
            case "free-addQ":
                AddQuantToCook(click: true);
                break;
            case "free-subQ":
                SubtractQuantToCook(click: true);
                break;
            case "free-upgrade":
                TryCook();
                break;
            case "busy-speedup":
                TrySpeedUp();
                break;
            case "ready-collect":
                parent_window.CollectAll();
                SoundManager.instance.PlayFx("cupboard-collect");
                break;
        }
    }

    public void Refresh(bool punchStock)
    {
        RefreshStock(punchStock);
        ingredientItems.ForEach(static spice => spice.UpdateStock());
        RefreshStatus();
    }

    void RefreshStock(bool isPunched)
    {
        var stock = Recipe.status.stock;
        details_stock_txt.Text = Numbers.Format(stock);
        details_stock.GetRequired<Group>().Opacity = stock > 0 ? 1 : .45f;
        if (!isPunched)
            return;
        UIAnimationUtils.SafePunch(details_stock, punch, .3f);
        details_stock_particles.Emit(8);
    }

    public void RefreshStatus()
    {
        var now = Recipe.GetStatus();
        if (now != status)
            Enter(now);
        FollowTick(now == CookStatus.Busy);
        if (now == CookStatus.Free)
            ShowRequest();
        else if (now == CookStatus.Busy)
            ShowProgress();
        else
            ready_cook_stock_txt.Words = $"x{Recipe.status.cook_stock}";
    }

    void Enter(CookStatus now)
    {
        status = now;
        free_cont.Reveal(now == CookStatus.Free);
        busy_cont.Reveal(now == CookStatus.Busy);
        ready_cont.Reveal(now == CookStatus.Ready);
        if (now != CookStatus.Free)
            return;
        free_quant_to_cook = 0;
        AddQuantToCook(click: false);
    }

    void ShowProgress()
    {
        busy_eta = Recipe.GetETA();
        var share = Math.Clamp(Recipe.GetProgress(), 0, 1);
        var portions = Recipe.status.cook_stock;
        var done = (int)(share * portions);
        stockPending = portions - done;
        busy_cook_progress_txt.Words = $"{done}/{portions}";
        busy_time_left_fill.Share = 1 - share;
        busy_time_left_txt.Text = TimeToString(busy_eta);
        ShowPrice(busy_speed_price_txt, (int)GetSpeedUpPrice().value, ref prev_speed_price);
    }

    /// <summary>Shows a price. If it has changed, the label jumps.</summary>
    static void ShowPrice(Label label, int price, ref int previous)
    {
        label.Words = $"{price:N0}";
        if (price != previous)
            UIAnimationUtils.SafePunch(label.Object, punch, .3f);
        previous = price;
    }

    /// <summary>Writes a time in its two largest units: "1d 1h ", "59m 59s", "45s".</summary>
    public static string TimeToString(int eta)
    {
        var left = TimeSpan.FromSeconds(eta);
        (int Number, string Unit)[] units =
        [
            (left.Days, "timer_day"),
            (left.Hours, "timer_hour"),
            (left.Minutes, "timer_minute"),
            (left.Seconds, "timer_second"),
        ];
        return string.Concat(
            units
                .SkipWhile(static unit => unit.Number == 0)
                .DefaultIfEmpty(units[^1])
                .Take(2)
                .Select(static unit =>
                    new Words(unit.Unit, ("[0]", $"{unit.Number}")) + (unit.Unit == "timer_second" ? "" : " ")
                )
        );
    }
}
