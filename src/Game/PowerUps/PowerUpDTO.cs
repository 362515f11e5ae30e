namespace Kettlorum.Game.PowerUps;

/// <summary>A kind of power-up, and how many of them the player has.</summary>
/// <param name="id">The id. It must not change, because recordings and saves contain it.</param>
/// <param name="start">How many of them a new player has.</param>
public sealed class PowerUpDTO(string id, int start)
{
    readonly Saved<int> stock = new($"_pu_q_{id}", start);

    public string id { get; } = id;

    /// <summary>The id of the text with its name.</summary>
    public string name_identifier = "";

    /// <summary>The id of the text that says what it does.</summary>
    public string desc_identifier = "";

    /// <summary>
    /// The id of the text that says why using it now would have no effect. Empty if that can't happen.
    /// </summary>
    public string error_identifier = "";

    public string sound_on_active = "";

    public BalanceManager.CurrencySTO price;

    public event Action? onStockChange;

    public int Stock => Math.Max(0, stock.Value);

    /// <param name="tag">Where the power-ups come from, for analytics.</param>
    public void AddStock(int quantity, string tag)
    {
        SetStock(Stock + quantity);
        TrackingAnalManager.Instance.RegisterEarnVC(CurrencyId.Powerups, quantity, tag);
    }

    /// <summary>Sets how many the player has. Negative values count as 0.</summary>
    public void SetStock(int value)
    {
        stock.Value = Math.Max(0, value);
        onStockChange.Raise();
    }

    public void SubstractStock() => SetStock(Stock - 1);
}
