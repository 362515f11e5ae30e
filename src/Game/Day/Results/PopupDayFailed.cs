namespace Kettlorum.Game;

/// <summary>The result of a day that was lost. So far it only comes and goes.</summary>
public sealed class PopupDayFailed : UiPopup
{
    /// <summary>Whoever opens it says so here; more time is offered elsewhere.</summary>
    public void SetOfferExtraTime(int offer_extra_time, Action<float, float>? on_continue) { }

    protected override void Started()
    {
        base.Started();
        Enter();
    }
}
