namespace Kettlorum.Game;

/// <summary>Sells supplies to those who cannot wait, and tells the others for how long they would have to.</summary>
public sealed class PopupSupplies : UiDialog
{
    Label title_txt = null!;
    TimeSign timer_txt = null!;

    static RefillManager.RefillDTO? Refill => RefillManager.instance.GetRefill(CurrencyId.Ingredients);

    /// <summary>By what there is: the refill looks at it only once a second.</summary>
    static bool HasEnough => Refill?.LeftValue <= 0;

    protected override void Created()
    {
        Object.Add(HudBalanceOverrider.OverPopup(CurrencyId.Gems, CurrencyId.Ingredients));
        base.Created();
    }

    protected override void Started()
    {
        base.Started();
        Object.Popup(720).Ribbon("supplies_title").Close(() => OnClick("close"))
            .Text($" ", 22).Keep(out title_txt)
            .Row(row =>
            {
                for (var i = 0; i < SuppliesPacksRefill.All.Length; i++) AddPack(row, SuppliesPacksRefill.All[i], i + 1);
            }, spacing: 16)
            .Row(row => row.Push().Text("supplies_wait", 20).TimeLeft("").Keep(out timer_txt).Button("supplies_wait_here", () => OnClick("close"), height: 60, width: 166).Named("no").Push(), spacing: 20);
        RefillManager.instance.onTick += OnTick;
        if (HasEnough)
        {
            ByeBye();
            return;
        }
        OnTick();
        Enter();
    }

    void AddPack(Box row, SuppliesPacksRefill pack, int index)
    {
        Label price_txt = null!;
        row.Card(card => card
            .Picture(pack.IsFreeTime ? "ingredients-endless" : "ingredients", 96)
            .Text($"{pack.Amount}", 24)
            .Button($"{pack.price}", () => ShopPack(index, pack, price_txt), icon: "gem", height: 60, width: 166).Named($"pack {index}").Keep(out price_txt), isChosen: pack.IsFreeTime);
    }

    static void ShopPack(int index, SuppliesPacksRefill pack, Label price_txt) => Till.Sell(
        $"Supplies Pack {index} (gems)", TrackingAnalManager.SINK_SOFT_IAP, new Price(pack.Price, price_txt), () => PopupClaimPrize.CreateSequence(pack.ToPrize()));

    protected override void Destroyed()
    {
        base.Destroyed();
        if (RefillManager.Exists) RefillManager.instance.onTick -= OnTick;
    }

    void OnTick()
    {
        if (Refill is not { } refill || GetState() is EXITING or EXITED) return;
        if (HasEnough)
        {
            Exit();
            return;
        }
        timer_txt.Show(TimeUtils.GetNiceTimeMS(refill.LeftTime), isLow: false);
        var amount = Numbers.Text(BalanceManager.instance.GetCurrency(CurrencyId.Ingredients));
        LocalizationManager.instance.LocalizeText(title_txt, "supplies_left", uppercase: false, new LocalizationReplaceDTO("[0]", amount));
    }
}
