namespace Kettlorum.Game;

/// <summary>What a turn costs: one that the player has left costs nothing, else gems. Beside it, five capsules for less than five times as much.</summary>
public sealed class GachaGameSpinButton : Component
{
    public const string Free = "spin-free", Gems = "spin-gems", GemsX5 = "spin-gems-x5";

    const float Width = 236, Spacing = 24, ScaleSeconds = .3f;

    SceneObject row = null!;

    protected override void Started() => RefreshSpinButton();

    public void RefreshSpinButton()
    {
        row?.Destroy();
        row = Object.Child("row");
        var left = GachaManager.instance.Free_spins;
        var texts = LocalizationManager.instance;
        Offer(-1, left > 0 ? Free : Gems, left > 0 ? $"{texts.GetText("btn_left_spin")}: {Numbers.Text(left)}" : Capsules(1), left > 0 ? 0 : DailyLoginManager.NormalSpinPrice.value);
        Offer(1, GemsX5, Capsules(GameConfig.gacha_cound_spin_x), DailyLoginManager.PlusSpinPrice.value);
        DoShow();

        string Capsules(int count) => texts.GetText(count == 1 ? "capsule_one" : "capsule_several", new LocalizationReplaceDTO("[0]", $"{count}"));
    }

    void Offer(int side, string id, string caption, float gems)
    {
        var place = row.Child("place");
        place.X = side * (Width + Spacing) / 2;
        var box = place.Box().Display(caption, 21).At(0, 56);
        if (side < 0) box.Next(gems == 0 ? "capsule_turn" : Numbers.Text(gems), () => OnClick(id), gems == 0 ? "capsule" : "gem", 76, Width);
        else box.Button(Numbers.Text(gems), () => OnClick(id), icon: "gem", height: 76, width: Width);
        box.Named(id);
    }

    void DoShow() => Grow(0, 1, Ease.OutBack);

    public void DoHide() => Grow(1, 0, Ease.InBack);

    void Grow(float from, float to, Ease ease)
    {
        Tweens.Kill(row);
        row.Scale = new(from);
        row.ScaleTo(to, ScaleSeconds).By(ease).Real();
    }

    /// <param name="id">One of the names above.</param>
    /// <param name="is_FirstPlay">The guide has led the player here.</param>
    public void OnClick(string id, bool is_FirstPlay = false)
    {
        if (GachaGame.instance.is_playing) return;
        if (id == Free) UseFreeSpin(is_FirstPlay);
        else if (id == Gems) Buy(1, DailyLoginManager.NormalSpinPrice, is_FirstPlay);
        else if (id == GemsX5) Buy(GameConfig.gacha_cound_spin_x, DailyLoginManager.PlusSpinPrice, is_FirstPlay);
    }

    // What falls out is given before it is paid for, and saved together with it: who loses power in between, loses nothing.
    static void UseFreeSpin(bool is_FirstPlay)
    {
        if (GachaManager.instance.Free_spins == 0) return;
        GachaGame.instance.PlayGacha(1, is_FirstPlay);
        GachaManager.instance.ConsumeFreeSpin();
        SoundManager.instance.PlayFx("ui-click");
    }

    void Buy(int plays, CurrencySTO price, bool is_FirstPlay)
    {
        var button = row.All<Button>().First(button => button.Object.Name == (plays == 1 ? Gems : GemsX5)).Object;
        if (!BalanceManager.instance.CanAffordCurrency(price))
        {
            MallerManager.instance.ShowMallerMenu("spin", TrackingAnalManager.SINK_GACHA, [new(price, button.Below<Label>())]);
            return;
        }
        GachaGame.instance.PlayGacha(plays, is_FirstPlay);
        BalanceManager.instance.SubstractCurrency(price);
        SaveManager.instance.Save(saveCloud: false, "gacha-spin");
        EffectsManager.instance.Chachin(button.WorldPosition, price);
        TrackingAnalManager.Instance.RegisterSpendVC("spin", [price with { tag = "source_free" }], TrackingAnalManager.SINK_GACHA);
        SoundManager.instance.PlayFx("ui-buy");
    }
}
