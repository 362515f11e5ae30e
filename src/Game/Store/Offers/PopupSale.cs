namespace Kettlorum.Game;

/// <summary>
/// What all windows that sell something have in common: the purse lies over them, the price stands on the button, and "no" is as large as "yes". Derive
/// from this for gems and coins, from <see cref="PopupOffer"/> for what the store sells.
/// </summary>
public abstract class PopupSale : UiPopup
{
    /// <summary>What is shown of the purse.</summary>
    private protected virtual HudBalanceOverrider Purse => HudBalanceOverrider.OverPopup(CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients);

    protected override void Created()
    {
        Object.Add(Purse);
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        Fill();
        Enter();
        SoundManager.instance.PlayFx("ui-popup-open");
    }

    /// <summary>Lays out what is for sale.</summary>
    protected abstract void Fill();

    /// <summary>What can be pressed below, side by side, and then "no".</summary>
    private protected void Foot(Box foot, float width, params ReadOnlySpan<SalePrice> prices)
    {
        const float Height = 68;
        foot.Push();
        foreach (var price in prices)
        {
            foot.Button(price.Text, price.Buy, icon: price.Icon, height: Height, width: width).Named(price.Name).Keep(out Label text);
            price.Shown?.Invoke(text);
        }
        foot.Button("offer_no_thanks", () => OnClick("close"), height: Height, width: width).Named("no").Push();
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "close") Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED) return;
        InScene<ButtonBubbleSwitcher>.One?.Scan();
        ByeBye();
        Gone();
    }

    /// <summary>For whoever waited for the window to be gone.</summary>
    private protected virtual void Gone() { }
}

/// <param name="Text">The price.</param>
/// <param name="Buy">What a press does.</param>
/// <param name="Name">By which the button is found.</param>
/// <param name="Icon">The currency, if it is not money.</param>
/// <param name="Shown">Gets the text on the button: it blushes when the price is too high.</param>
readonly record struct SalePrice(Words Text, Action Buy, string Name, string? Icon = null, Action<Label>? Shown = null);
