namespace Kettlorum.Game;

/// <summary>What the player sees of a running day around the floor. So far nothing.</summary>
public partial class HudManager : OnePerScene<HudManager>
{
    /// <summary>Where the money is on the screen: coins fly there.</summary>
    public Vector2 coin_position;

    /// <summary>The coin there, which jumps for every coin that comes.</summary>
    public UiEffectBlob? blob_coin;

    /// <summary>The player looks at what the day brings him. The day waits until he has closed it.</summary>
    public bool IsGiftShowing => false;

    /// <summary>A word across the screen, such as "ready". What there is no picture of shows nothing.</summary>
    public void ShowMessage(string name) { }

    /// <param name="time">Seconds left.</param>
    /// <param name="ntime">The share of the day that has passed.</param>
    public void UpdateTime(float time, float ntime) { }

    /// <summary>The clock trembles until time is up.</summary>
    public void CrisisStart(float play_time, float limit_time) { }

    public void CrisisStop() { }

    /// <summary>The day is over: there is nothing to be pressed any more.</summary>
    public void GameOver() { }

    /// <summary>The day goes on after all.</summary>
    public void UnGameOver() { }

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
