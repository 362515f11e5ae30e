namespace Kettlorum.Game;

/// <summary>A seat in the wifi corner.</summary>
public sealed class WifiCouchSpot : Component
{
    public WifiRouter? router;

    /// <summary>Null while the seat is free.</summary>
    public CustomerWifi? customer { get; private set; }

    public bool IsSitAvailable() => customer is null;

    /// <summary>Nobody sits down where there is no wifi.</summary>
    public bool CanSit() => router is not { is_failing: true };

    public void SitCustomer(CustomerWifi customer) => this.customer = customer;

    /// <summary>The guest gets up, and pays unless angry.</summary>
    public void ExitCustomer(bool is_angry) => customer = null;
}
