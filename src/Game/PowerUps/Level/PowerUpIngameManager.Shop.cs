namespace Kettlorum.Game.PowerUps;

/// <remarks>
/// The shop for power-ups. Players who have used up a power-up can buy another one during the day. The day pauses
/// meanwhile, unless there's a rival.
/// </remarks>
public sealed partial class PowerUpIngameManager
{
    const float FadeSeconds = .15f;

    public required PowerUpOverlayBuy buy_menu;

    /// <summary>Shows the player's gems while the shop is open.</summary>
    public HudBalanceOverrider? override_hud_balance;

    Tween? fade_tween;

    Group buy_cg => buy_menu.Object.GetRequired<Group>();

    void PrepareShop()
    {
        buy_cg.Opacity = 0;
        buy_cg.Interactable = false;
        buy_menu.Object.Active = false;
        override_hud_balance?.Object.Active = false;
    }

    public void ShowBuyMenu(PowerUpOverlaySlot slot)
    {
        buy_menu.SetData(slot, thumb_dict);
        buy_menu.Object.Active = true;
        override_hud_balance?.Object.Active = true;
        FadeShop(1).Then(() => buy_cg.Interactable = true);
        Keys.HandleBack(buy_menu, HideBuyMenu);
        if (DayKind.Today.IsAlone && buy_menu.Get<PauseWhileOpen>() is null)
            buy_menu.Object.Add(new PauseWhileOpen());
    }

    public void HideBuyMenu()
    {
        if (buy_cg.Opacity <= 0)
            return;
        buy_cg.Interactable = false;
        Keys.StopHandlingBack(buy_menu);
        override_hud_balance?.Object.Active = false;
        FadeShop(0).Then(() => buy_menu.Object.Active = false);
        buy_menu.Get<PauseWhileOpen>()?.End();
    }

    Tween FadeShop(float opacity)
    {
        fade_tween?.Kill();
        return fade_tween = buy_cg.FadeTo(opacity, FadeSeconds).InRealTime();
    }

    void OnPopupStateEnter(PopupId id, string state)
    {
        if (state == UiPopup.ENTERING)
            HideBuyMenu();
    }

    void OnGameEnd(string code)
    {
        HideBuyMenu();
        foreach (var slot in slots)
            slot.HideHelp();
    }
}
