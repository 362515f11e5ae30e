namespace Kettlorum.Game;

/// <summary>One kind of power-up, and how many of it the player has.</summary>
public sealed class PowerUpDTO
{
    /// <summary>The match records and the saves know it by this.</summary>
    public string id = "";

    /// <summary>Texts. The last one tells why it would be of no use now.</summary>
    public string name_identifier = "", desc_identifier = "", error_identifier = "";

    public string sound_on_active = "";

    /// <summary>At first what a new player has.</summary>
    public int stock;

    public BalanceManager.CurrencySTO price;

    public event Action? onStockChange;

    public int Stock => stock;
    public string SaveId => $"_pu_q_{id}";

    /// <param name="tag">Where they come from, for the books.</param>
    public void AddStock(int quantity, bool save, string tag)
    {
        SetStock(stock + quantity, save);
        TrackingAnalManager.Instance.RegisterEarnVC(CurrencyId.Powerups, quantity, tag);
    }

    /// <summary>Never less than nothing.</summary>
    public void SetStock(int value, bool save)
    {
        stock = Math.Max(0, value);
        if (save) SaveManager.instance.SetData(SaveId, stock);
        onStockChange.TellEach();
    }

    public void SubstractStock(bool save) => SetStock(stock - 1, save);

    /// <summary>For showing another amount than the player's own.</summary>
    public PowerUpDTO Clone() => new() { id = id, name_identifier = name_identifier, desc_identifier = desc_identifier, stock = stock };
}
