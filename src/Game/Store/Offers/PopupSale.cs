namespace Kettlorum.Game.Store;

/// <summary>
/// What all windows that sell something have in common: the purse lies over them, the price stands on a green button, and "no" is quiet. Derive from this
/// for gems and coins, from <see cref="PopupOffer"/> for what the store sells.
/// </summary>
public abstract class PopupSale : UiPopup
{
    /// <summary>What is shown of the purse.</summary>
    private protected virtual HudBalanceOverrider Purse =>
        HudBalanceOverrider.OverPopup(CurrencyId.Coins, CurrencyId.Gems, CurrencyId.Ingredients);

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

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "close")
            Exit();
    }

    protected override void OnStateEnter(string name)
    {
        base.OnStateEnter(name);
        if (name != EXITED)
            return;
        InScene<ButtonBubbleSwitcher>.One?.Scan();
        ByeBye();
        Gone();
    }

    /// <summary>Called when the window has gone, for whoever waited for that.</summary>
    private protected virtual void Gone() { }
}
