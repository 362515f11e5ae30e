namespace Kettlorum.Game.Economy;

/// <summary>Asks the player to confirm a payment, and shows the price.</summary>
public sealed class PopupConfirmSpend : UiDialog
{
    CurrencySTO price;
    Words caption;
    Action? exitCallback;
    Action<Vector2>? clickCallback;
    Label txt_price = null!;

    /// <summary>The title. It says what is being bought if the question doesn't.</summary>
    public Words Title { get; set; } = "confirm_spend_title";

    /// <summary>How long it takes until the player gets what they pay for.</summary>
    public TimeSpan DeliveryTime { get; set; }

    /// <param name="spend_id">The currency of the price.</param>
    /// <param name="spend_value">The price.</param>
    /// <param name="loc_caption">The question.</param>
    /// <param name="exitCallback">Called when the player has confirmed and the popup has closed.</param>
    /// <param name="clickCallback">
    /// Called as soon as the player confirms, with the position of the price, so that money can fly from there.
    /// </param>
    public void SetData(
        CurrencyId spend_id,
        float spend_value,
        Words loc_caption,
        Action? exitCallback,
        Action<Vector2>? clickCallback
    )
    {
        price = new(spend_id, spend_value);
        caption = loc_caption;
        this.exitCallback = exitCallback;
        this.clickCallback = clickCallback;
    }

    protected override void Started()
    {
        base.Started();
        var icon = CurrencyIcons.Of(price.currency_id);
        Object
            .Popup(500)
            .Ribbon(Title)
            .Footer(footer =>
                footer
                    .Button("confirm_no", () => OnClick("close"), Tone.Quiet, height: 66)
                    .Named("no")
                    .Spring()
                    .Next("confirm_yes", () => OnClick("yes"), icon ?? "tick", height: 76)
                    .Named("yes")
            )
            .Text(caption, 22)
            .Well(well =>
                well.Row(row =>
                {
                    row.Spring();
                    if (icon is not null)
                        row.Picture(icon, 44);
                    row.Display($"{price.value:N0}", 34).Get(out txt_price);
                    if (DeliveryTime > default(TimeSpan))
                        row.Gap(24)
                            .Picture("clock", 40)
                            .Display($"{LocalizationManager.instance.GetTimeLength(DeliveryTime)}", 28);
                    row.Spring();
                })
            );
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    public override void OnClick(string id)
    {
        if (id == "yes")
            clickCallback?.Invoke(txt_price.Object.WorldPosition);
        clickCallback = null;
        base.OnClick(id);
    }

    protected override void OnClosed(string click)
    {
        if (click == "yes")
            exitCallback?.Invoke();
    }
}
