namespace Kettlorum.Game;

/// <summary>Offers more time to who failed by a hair. So far it only comes and goes.</summary>
public sealed class PopupDayTimeByGems : UiPopup
{
    /// <param name="extra_customers">999 for as many as come.</param>
    /// <param name="extra_time">Seconds.</param>
    /// <param name="rule_fail">The rule that ended the day; empty when time did.</param>
    /// <param name="on_continue">Gets the seconds and the guests.</param>
    public void SetOfferExtraTime(float extra_customers, float extra_time, string rule_fail, Action<float, float> on_continue) { }

    protected override void Started()
    {
        base.Started();
        Enter();
    }
}
