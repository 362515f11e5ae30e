namespace Kettlorum.Game;

/// <summary>The regulars' table: what lies on each plate, what it costs, or how long the player still has his place there.</summary>
public sealed class PopupVipPass : PopupOffer
{
    static readonly (string Icon, string Text, float X, float Y)[] plates =
    [
        ("skill-walk", "vip_skills", -286, 38), ("interface/shop/espresso", "vip_machines", -152, 96), ("calendar", "vip_daily", 152, 96), ("advert", "vip_adverts", 286, 38),
        ("home", "vip_cafes", -160, -24), ("coin", "vip_cheaper", 160, -24),
    ];

    PurchaseManager.OfferDTO3? offer;
    TimeSign? timer_txt;

    protected override void Fill()
    {
        if (PurchaseManager.instance.FindOffer3(GameConfigVipPass.PID_VIP_PASS_V8) is not { } pass) return;
        offer = pass;
        pass.Tick();
        var isActive = GameConfigVipPass.HasVipPass();
        var panel = Object.Popup(980, 520, new(0, -36)).Ribbon("offer_vip_title").Close(() => OnClick("close")).Foot(foot =>
        {
            if (isActive) foot.Push().Button("vip_close", () => OnClick("close"), Tone.Green, "tick", 66, 270).Named("close").Push();
            else if (pass.CanClaim) Foot(foot, 260, Price(pass));
            else
            {
                foot.Push().TimeLeft(LocalizationManager.instance.GetTimeShortStatic(TimeSpan.FromSeconds(pass.GetETA())), width: 180).Gap(24);
                Foot(foot, 260);
            }
        });
        panel.Piece("table", 0, 0, Lay).At(0, 16);
        if (isActive) panel.TimeLeft("", width: 170).At(0, -160).Keep(out timer_txt);
    }

    void Lay(SceneObject table)
    {
        table.Picture("interface/store/table", 902, 0, -38);
        foreach (var (icon, text, x, y) in plates)
        {
            table.Picture("interface/store/plate", 104, x, y);
            table.Picture(icon, 46, x, y + 12);
            var label = table.Read(new(text), 16, x, y - 38);
            (label.MostWidth, label.Shrinks) = (132, true);
        }
        table.Picture("interface/store/vippass", 171, 0, 76);
        var gems = table.Line(6);
        gems.Y = -34;
        gems.Picture("gem", 38);
        gems.Display($"{Goods.GetNiceQuantity(offer!.rewards.Where(static reward => reward.currency_id == CurrencyId.Gems).Sum(static reward => reward.value))}", 28);
        var id = GameConfigVipPass.HasVipPass() ? "vip_desc_active" : !VipPassManager.instance.wasShop ? "vip_desc" : offer!.CanClaim ? "vip_desc_again" : "vip_desc_over";
        var said = table.Display(new(id, new LocalizationReplaceDTO[] { new("[", "<color=yellow>"), new("]", "</color>") }), 18, 0, -128);
        (said.MostWidth, said.Wraps) = (480, true);
    }

    protected override void OnTick()
    {
        if (timer_txt is null) return;
        if (GameConfigVipPass.HasVipPass()) timer_txt.Show(Left(VipPassManager.instance.GetETA()), isLow: false);
        else if (GetState() is ENTERING or ENTERED) Exit();
    }
}
