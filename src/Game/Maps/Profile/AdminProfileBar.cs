namespace Kettlorum.Game.Maps;

/// <summary>
/// The button of the VIP pass, next to the player's profile. After the player has bought a pass, the button appears
/// once all popups have closed.
/// </summary>
public sealed class AdminProfileBar : Component
{
    SceneObject vipPass_content = null!;

    /// <summary>True if a new pass has been bought, but its button hasn't appeared yet.</summary>
    bool activeAnim;

    protected override void Created() =>
        new Box(Object)
            .Round("regulars", () => OnClick("VipPass"), Tone.Yellow, 48)
            .Named("vip-pass")
            .Get(out vipPass_content);

    protected override void Started()
    {
        PurchaseManager.onCanStoreChanged += UpdateIcon;
        VipPassManager.onChangeState += OnVipChange;
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
        UpdateIcon();
    }

    protected override void Destroyed()
    {
        PurchaseManager.onCanStoreChanged -= UpdateIcon;
        VipPassManager.onChangeState -= OnVipChange;
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    void UpdateIcon() => vipPass_content.Active = GameConfigVipPass.HasVipPass();

    void OnVipChange()
    {
        activeAnim = GameConfigVipPass.HasVipPass();
        vipPass_content.Active = false;
    }

    void OnPopupStateEnter(PopupId popup, string state)
    {
        if (!activeAnim || state is not (UiPopup.EXITING or UiPopup.EXITED) || PopupManager.instance.IsPopupShowed())
            return;
        activeAnim = false;
        vipPass_content.Active = true;
        vipPass_content.DropIn();
    }

    public void OnClick(string action)
    {
        if (action == "VipPass")
            MallerManager.instance.ShowVipPass();
    }
}
