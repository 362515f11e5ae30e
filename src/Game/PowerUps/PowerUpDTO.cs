namespace Kettlorum.Game.PowerUps;

/// <summary>One kind of power-up, and how many of it the player has.</summary>
/// <param name="id">The match records and the saves know it by this.</param>
/// <param name="start">What a new player has.</param>
public sealed class PowerUpDTO(string id, int start)
{
    readonly Saved<int> stock = new($"_pu_q_{id}", start);

    public string id { get; } = id;

    /// <summary>Texts. The last one tells why it would be of no use now.</summary>
    public string name_identifier = "";
    public string desc_identifier = "";
    public string error_identifier = "";

    public string sound_on_active = "";

    public BalanceManager.CurrencySTO price;

    public event Action? onStockChange;

    public int Stock => Math.Max(0, stock.Value);

    /// <param name="tag">Where they come from, for the books.</param>
    public void AddStock(int quantity, string tag)
    {
        SetStock(Stock + quantity);
        TrackingAnalManager.Instance.RegisterEarnVC(CurrencyId.Powerups, quantity, tag);
    }

    /// <summary>Never less than nothing.</summary>
    public void SetStock(int value)
    {
        stock.Value = Math.Max(0, value);
        onStockChange.TellEach();
    }

    public void SubstractStock() => SetStock(Stock - 1);
}
