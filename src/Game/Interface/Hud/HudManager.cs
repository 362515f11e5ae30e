namespace Kettlorum.Game;

/// <summary>What the player sees of a running day around the floor. So far nothing.</summary>
public partial class HudManager : OnePerScene<HudManager>
{
    /// <summary>Where the money is on the screen: coins fly there.</summary>
    public Vector2 coin_position;

    /// <summary>The coin there, which jumps for every coin that comes.</summary>
    public UiEffectBlob? blob_coin;

    /// <summary>Jumps at once to this money.</summary>
    public void SetMoney(int money) { }

    /// <summary>Counts up to it.</summary>
    public void UpdateMoney(int money) { }

    /// <summary>How many guests are still to be served.</summary>
    public void UpdateCustomers(float customers) { }

    public void UpdateCombo(int n, Vector2 position) { }

    /// <param name="ntime">The share of the time for the next guest that has passed.</param>
    public void UpdateComboTime(float ntime) { }
}
