namespace Kettlorum.Game;

/// <remarks>
/// A closed cafe has a price. When it can be bought, the price is a bright button; else it is a dark plate, which says why when it is pressed.
/// </remarks>
public sealed partial class UiStageButton
{
    const float SeasonSale = .3f, HeritageSale = .5f;
    const string Flags = "interface/season/garland";

    /// <param name="Lock">Null when it can be bought.</param>
    /// <param name="Sale">The share that is off; 0 without a sale.</param>
    /// <param name="Feast">A picture for the day that the sale is about.</param>
    /// <param name="Stars">Still to be won before it can be bought; 0 for none.</param>
    sealed record Offer(CurrencySTO Price, Words? Lock, float Sale = 0, string? Feast = null, int Stars = 0);

    UiInfoButton? info;

    public void UpdateStatusClosed(LevelManager.StageDTO stage, CurrencySTO price)
    {
        if (stage_button.OpensByKey) Show(new Offer(price, stage_button.Lock));
        else if (price.currency_id != CurrencyId.StageVoucher && Unlock_By_Stars(stage, out var stars)) ShowStarPrice(stars);
        else
        {
            HasDiscount(price, out var hasOffer, out var offer);
            Show(new Offer(price, stage_button.Lock, hasOffer ? offer : 0, FeastOf(stage.stage_id), stage_button.StarsToWin));
        }
    }

    void ShowStarPrice(int stars)
    {
        var hasEnough = LevelManager.instance.GetCurrentStars(include_rtf: true, include_beauty: true) >= stars;
        var why = stage_button.Lock ?? (hasEnough ? default(Words?) : new Words("map_stars_missing", ("[0]", $"{stars:N0}")));
        Show((stars, why), box =>
        {
            if (why is { } missing) WriteLocked(box, "star", $"{stars:N0}", missing);
            else WritePrice(box, "star", $"{stars:N0}", stage_button.OnClickStars, "buy-stars", FirstRow);
        });
    }

    void Show(Offer offer) => Show(offer, box =>
    {
        var (price, why, sale, feast, stars) = offer;
        Words text = $"{price.value:N0}";
        if (why is { } reason) WriteLocked(box, CurrencyIcons.Of(price.currency_id), text, reason);
        else WritePrice(box, CurrencyIcons.Of(price.currency_id), text, stage_button.OnClick, "buy", FirstRow);
        if (feast == Flags) box.Picture(Flags, 124).At(0, 34);
        else if (feast is not null) box.Picture(feast, 46).At(58, 52);
        // Buttons lie along the map's right edge.
        if (sale > 0) box.Piece("sale", 0, 0, sign => sign.Nine("badge", 68, 36).Object.Display($"-{MathF.Round(sale * 100)}%", 18, y: 1)).At(-60, 46);
        if (stars > 0) WriteStars(box, $"{stars:N0}");
    });

    void WritePrice(Box box, string icon, Words text, Action click, string name, float y)
    {
        box.Button(text, click, icon: icon, height: 50).Named(name).Keep(out Label label).At(0, y);
        txt_price = label;
    }

    void WriteLocked(Box box, string icon, Words text, Words why)
    {
        box.LockedPlate(icon, text).Named("locked").Keep(out SceneObject plate).At(0, FirstRow)
            .Tooltip(why, 210).Keep(out SceneObject cloud).At(0, 0);
        SayingBubble.PointAt(cloud, Object, FirstRow + 24);
        info = plate.Add(new UiInfoButton { cloud = cloud });
        var button = plate.Add<Button>();
        button.Clicked += TellWhy;
        button.StateChanged += plate.Answer;
    }

    void TellWhy()
    {
        if (ScreenStageMap.instance.MapWorld.IsDrag()) return;
        info?.OnClick();
        SoundManager.instance.PlayFx("ui-click");
    }

    public bool Unlock_By_Stars(LevelManager.StageDTO stage, out int star_price)
    {
        var opens = GameConfig.Cafe_Open_Stars(stage.stage_id);
        star_price = opens ? GameConfig.Cafe_Stars_Prize_Open(stage.stage_id) : 0;
        return opens;
    }

    /// <summary>One sale at most, even when several are on.</summary>
    public void HasDiscount(CurrencySTO price, out bool hasOffer, out float offer)
    {
        var stage = stage_button.stage_id;
        offer =
            price.currency_id == CurrencyId.StageVoucher ? 1
            : IsHeritageDay(stage) ? HeritageSale
            : GlobalEventConfig.IS_STAGE_IN_SALE(stage) ? SeasonSale
            : IsNationalDay(stage) ? RepetitiveEventManager.instance.GetOffer(stage, EventRepetitive.IndependenceDay)
            : 1;
        hasOffer = offer < 1;
    }

    static bool IsHeritageDay(StageId stage) => TimerEventManager.instance.IsActive(TimerEvent.HERITANCE25) && GameConfig.HasHeritance25Discount(stage);
    static bool IsNationalDay(StageId stage) => RepetitiveEventManager.instance.IsAviable(stage, EventRepetitive.IndependenceDay);

    static string? FeastOf(StageId stage) => IsHeritageDay(stage) ? "gift" : IsNationalDay(stage) ? Flags : GameConfigVipPass.HasVipPass() ? "golden-key" : null;
}
