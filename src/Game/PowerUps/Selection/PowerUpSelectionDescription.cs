namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The note beside the kitchen lift, from which the player chooses power-ups (see <see cref="PowerUpSelectionMenu"/>).
/// It describes the power-up at which the lift has stopped, and says how many are left and what another one costs.
/// </summary>
public sealed class PowerUpSelectionDescription : Component
{
    internal const float Width = 500;
    internal const float Inside = Width - 64;

    readonly PowerUpSelectionMenu menu;
    readonly VerticalSnapper snapper;
    readonly Label txt_name;
    readonly Label txt_left;
    readonly Label desc_txt;
    readonly Label txt_gain;
    readonly Sprite thumb;
    readonly Sprite CurrencyIcon;
    readonly Group cg;

    /// <summary>The button that buys another one.</summary>
    internal SceneObject buy_btn { get; }

    internal Label buy_price { get; }

    internal PowerUpSelectionDescription(SceneObject parent, PowerUpSelectionMenu menu, VerticalSnapper snapper)
    {
        this.menu = menu;
        this.snapper = snapper;
        cg = parent.Add(new Group { Opacity = 0 });
        SceneObject buy = null!;
        Label name = null!,
            left = null!,
            desc = null!;
        var panel = Panel.Build(parent, Width, 0, default).Close(() => menu.OnClick("close-confirm"));
        panel
            .Row(row => row.Display($"", 30).Get(out name).Spring().Text($"", 17).Get(out left), height: 36)
            .Column(text => text.Text($"", 19).Get(out desc), align: 0)
            .Row(row =>
                row.Button($"+1", () => menu.OnClick("option-add-stock"), icon: "power-bomb", height: 64, width: 146)
                    .Named("buy")
                    .Get(out buy)
                    .Spring()
                    .Next(
                        "power_take",
                        () => menu.OnClick("selection-confirm"),
                        "interface/kit/check",
                        height: 70,
                        width: 190
                    )
                    .Named("take")
            );
        txt_name = name;
        txt_left = left;
        desc_txt = desc;
        buy_btn = buy;
        desc.Align = new(0, .5f);
        thumb = buy.Find("button-yellow/line/power-bomb")!.GetRequired<Sprite>();
        txt_gain = buy.GetInChildren<Label>()!;
        var tag = buy.Nine("price-tag", width: 92, height: 40, x: 98, y: 26).Object;
        tag.Rotation = 8;
        CurrencyIcon = tag.Picture("gem", 26, -6, 2).GetRequired<Sprite>();
        buy_price = tag.Read("", 18, 22, 2);
        snapper.onSnap += Activate;
        snapper.onLostFocus += Deactivate;
    }

    void Activate()
    {
        if (snapper.GetSelectedItem()?.Get<PowerUpSelectionOption>() is not { } option)
            return;
        Show(option.Power);
        option.AnimateStop();
        Object.FadeTo(1, .25f);
    }

    internal void Show(PowerUpDTO power)
    {
        txt_name.Text = $"{new Words(power.name_identifier)}";
        txt_left.Text =
            power.Stock == 0
                ? $"{new Words("power_none_left")}"
                : $"{new Words("power_left", ("[0]", $"{power.Stock}"))}";
        txt_name.Fit(Inside - txt_left.TextSize.X - 16);
        desc_txt.Text = $"{new Words(power.desc_identifier)}";
        thumb.Show(Pieces.ArtOf(PowerUpTable.IconOf(power.id)));
        txt_gain.Words = $"+{PowerUpSelectionMenu.BoughtAtOnce}";
        CurrencyIcon.Show(Pieces.ArtOf(CurrencyIcons.Of(power.price.currency_id)));
        buy_price.Text = Numbers.Format(power.price.value);
    }

    void Deactivate() => Object.FadeTo(0, .1f);

    /// <summary>Makes sure that the note can only be pressed while it is fully visible.</summary>
    protected override void Step()
    {
        cg.BlocksPointer = cg.Opacity > 0;
        cg.Interactable = cg.Opacity >= 1;
    }
}
