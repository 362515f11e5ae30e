namespace Kettlorum.Game;

/// <summary>An offer of the season, with the time that it still lasts.</summary>
public class ButtonTimedPromo : Component, ButtonBubbleSwitcher.IButtonBubble
{
    public required TimedPromoManager.PromoId promoId;
    public required Label txt_time;

    /// <summary>Asks to be looked at. Null for one that never does.</summary>
    public Animator? ani_alert;

    protected TimedPromoManager.PromoDTO? promoDTO => TimedPromoManager.instance.GetPromo(promoId);

    protected override void Enabled()
    {
        RealTimer.instance.onTick += OnTick;
        OnTick();
    }

    protected override void Disabled()
    {
        if (RealTimer.Exists) RealTimer.instance.onTick -= OnTick;
    }

    void OnTick() => txt_time.Text = promoDTO is { } promo ? LocalizationManager.instance.GetTimeShort(promo.TimeLeftPromo()) : "";

    public virtual bool CanShow() => GenderManager.instance.HasGender && promoDTO?.IsAvailable() == true;
    public virtual void OnClick() => MallerManager.instance.ShowTimedPromo(promoId);
    public void SetAlert(bool alert) => ani_alert?.Set("isAlert", alert);
}
