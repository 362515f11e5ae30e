namespace Kettlorum.Game.Shop;

/// <summary>
/// Builds the row of currency bars. To add a bar for a currency, add a row to the list in this class.
/// </summary>
static class BalanceStrip
{
    const float Height = 44;
    const float Icon = 46;

    /// <param name="Buy">
    /// The id that <see cref="HudBalanceMesh.OnClick"/> receives when the player presses the bar. Empty if the currency
    /// can't be bought.
    /// </param>
    /// <param name="Width">The width of the bar. Large amounts need a wider one.</param>
    sealed record BarRow(CurrencyId Id, string Buy = "", float Width = 118, bool HideIfZero = false);

    /// <summary>The bars from left to right.</summary>
    static readonly BarRow[] rows =
    [
        new(CurrencyId.TokenAF22),
        new(CurrencyId.TokenMiniGame),
        new(CurrencyId.TokenMiniGameHall),
        new(CurrencyId.TokenMiniGameXmas),
        new(CurrencyId.KeyVal26, HideIfZero: true),
        new(CurrencyId.GachaSpin),
        new(CurrencyId.Nails),
        new(CurrencyId.StageVoucher, HideIfZero: true),
        new(CurrencyId.VoucherRework, HideIfZero: true),
        new(CurrencyId.TicketsDecos),
        new(CurrencyId.Tickets, "buy-tickets"),
        new(CurrencyId.CoinsFTR, Width: 142),
        new(CurrencyId.FuelFTR),
        new(CurrencyId.EnergyFTR, "buy-energy-ftr"),
        new(CurrencyId.Coins, "buy-coins", 142),
        new(CurrencyId.Gems, "buy-gems"),
        new(CurrencyId.Ingredients, "buy-ingredients"),
    ];

    internal static void Build(SceneObject root)
    {
        // Keeps the bars in the upper right corner, whatever the size of the window.
        var corner = root.AddChild("corner");
        corner.Add(new Anchored { Right = 16, Top = 16 });
        var place = root.AddChild("place");
        var strip = place.AddChild("bars");
        strip.Size = new(0, Height);
        strip.Pivot = Vector2.One;
        var bars = Array.ConvertAll(rows, row => Bar(strip, row));
        root.Add(
            new HudBalanceMesh
            {
                canvas = root.Add(new FadeGroup { Opacity = 0 }),
                content_parent = place,
                layout_group = strip.Add(new RowLayout { Spacing = 26, FitsWidth = true }),
                default_ico_position = corner,
                currency_bars = bars,
                event_bar = Array.Find(bars, static bar => bar.currency == CurrencyId.TokenAF22),
                // Hides all bars in scenes that have nothing to do with money.
                default_override = root.Add(
                    new HudBalanceOverrider
                    {
                        IsOn = false,
                        canvas_visibility = HudBalanceOverrider.OverrideMode.Hide,
                        pivot_override = corner,
                        override_aligment = true,
                        currencies_to_show = [CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients],
                        minigame_bar_visibility = HudBalanceOverrider.OverrideMode.Hide,
                        event_bar_visibility = HudBalanceOverrider.OverrideMode.Hide,
                    }
                ),
            }
        );
    }

    static HudBalanceMeshItem Bar(SceneObject strip, BarRow row)
    {
        var (id, buy, width, hideIfZero) = row;
        var bar = strip.AddChild($"{id}");
        bar.Size = new(width, Height);
        bar.Active = false;
        var face = bar.Nine("currency", width, Height).Object;
        var icon = face.Picture(CurrencyIcons.Of(id), Icon, 6 - width / 2, 1);
        if (id == CurrencyId.TokenAF22)
            icon.Add<SeasonTokenIcon>();
        var label = face.Display("", 20, 9, 2).Fit(width - Height - (buy == "" ? 0 : 30));
        var count = label.Object.Add<Counter>();
        var blob = icon.Add(
            new UiEffectBlob
            {
                blob_awake_delay = -1,
                blob_duration = .3f,
                blob_vibration = 2,
            }
        );
        var item = id is CurrencyId.Ingredients or CurrencyId.EnergyFTR or CurrencyId.TokenAF22
            ? Timed(bar, id, count, blob)
            : new HudBalanceMeshItem { txt_value = count, blob_icon = blob };
        item.currency = id;
        item.hide_if_zero = hideIfZero;
        if (id == CurrencyId.GachaSpin)
            item.Owned = static () => GachaManager.instance.Free_spins;
        if (id == CurrencyId.TicketsDecos)
            item.btn_info = Info(bar, "info_decoration_tickets");
        item.btn_purchase = buy == "" ? null : Purchase(bar, face, label.Object, buy);
        return bar.Add(item);
    }

    /// <summary>
    /// Creates a bar with a sign below it. The countdown on the sign shows when the next refill is due, or when a bonus
    /// ends, such as a period in which days cost nothing.
    /// </summary>
    static HudBalanceMeshItem Timed(SceneObject bar, CurrencyId id, Counter count, UiEffectBlob blob)
    {
        var sign = bar.AddChild("sign");
        sign.Y = -33;
        sign.SiblingIndex = 0;
        sign.Active = false;
        sign.Nine("plate-locked", 98, 30);
        var free = sign.Display("", 15, y: 1);
        free.Tint = Palette.Butter;
        if (id == CurrencyId.TokenAF22)
            return new HudBalanceMeshItemRefillableEvent
            {
                txt_value = count,
                blob_icon = blob,
                rt_bar_refill = sign,
                txt_unlim_timer = free,
                img_unlim = Doubled(bar),
            };
        var endless = bar.Display($"\u221E", 36, 9, 3).Object;
        endless.Active = free.Object.Active = false;
        if (id != CurrencyId.Ingredients)
            return new HudBalanceMeshItemUnlimited
            {
                txt_value = count,
                blob_icon = blob,
                rt_bar_refill = sign,
                txt_unlim_timer = free,
                img_unlim = endless,
            };
        var more = sign.Display("", 15, -27, 1);
        more.Tint = Palette.Butter;
        return new HudBalanceMeshItemRefillable
        {
            txt_value = count,
            blob_icon = blob,
            rt_bar_refill = sign,
            txt_unlim_timer = free,
            img_unlim = endless,
            txt_refill_value = more,
            txt_refill_timer = sign.Display("", 15, 17, 1),
        };
    }

    /// <summary>Adds the badge that is shown while the currency counts double.</summary>
    static SceneObject Doubled(SceneObject bar)
    {
        var badge = bar.Nine("badge", width: 34, height: 26, x: 20 - bar.Size.X / 2, y: -13).Object;
        badge.Display($"x2", 14, y: 1);
        badge.Active = false;
        return badge;
    }

    /// <summary>Lets the player press anywhere on the bar to read where they can get more of the currency.</summary>
    static UiInfoButton Info(SceneObject bar, string text)
    {
        var place = bar.AddChild("info");
        place.Size = bar.Size;
        Label words = null!;
        var cloud = place.Bubble(bubble => bubble.Display("", 17).Get(out words), 240, hangs: true);
        cloud.Y = -Height / 2;
        // The bars are built before the texts are loaded, so the text has to be set when the bubble opens.
        var info = place.Add(
            new UiInfoButton { cloud = cloud, onShow = () => LocalizationManager.instance.LocalizeText(words, text) }
        );
        place.Add<Button>().Clicked += info.OnClick;
        return info;
    }

    /// <summary>
    /// Lets the player buy more of the currency by pressing anywhere on the bar, because the plus sign is small.
    /// </summary>
    static SceneObject Purchase(SceneObject bar, SceneObject face, SceneObject amount, string id)
    {
        var purchase = bar.AddChild(id);
        purchase.Size = bar.Size;
        purchase.Add(new MakingRoom(amount));
        var plus = purchase.AddChild("plus");
        plus.Picture(Pieces.Kit + "plus", 36, bar.Size.X / 2 - 17);
        var button = purchase.Add(new Button { IgnoresEarlyClicks = true });
        button.Clicked += () => HudBalanceMesh.instance.OnClick(id);
        button.Clicked += Pieces.Click;
        button.StateChanged += face.ScaleForState;
        button.StateChanged += plus.ScaleForState;
        return purchase;
    }

    /// <summary>Moves the amount to the left while the plus sign is visible.</summary>
    sealed class MakingRoom(SceneObject amount) : Component
    {
        const float Room = 11;

        protected override void Enabled() => amount.X -= Room;

        protected override void Disabled() => amount.X += Room;
    }
}
