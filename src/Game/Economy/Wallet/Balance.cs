namespace Kettlorum.Game;

/// <summary>An amount that the player owns. It is saved with every change, and may be shown later than it is owned.</summary>
public abstract class Balance(string saveId, float start_value = 0)
{
    /// <summary>Owned but not yet shown, the oldest first.</summary>
    readonly Queue<float> queue_updates = [];

    public string SaveId => saveId;

    /// <summary>What a new player has.</summary>
    public float start_value { get; } = start_value;

    /// <summary>What the player owns.</summary>
    public float value { get; private set; } = start_value;

    public float VisualValue => value - queue_updates.Sum();

    public void VisualAdd(float value) => queue_updates.Enqueue(value);
    public void VisualUpdate() => queue_updates.TryDequeue(out _);

    public void Init() => value = start_value;

    /// <summary>Less than nothing takes, and may leave a debt.</summary>
    public void AddCurrency(float v) => Keep(value + v);

    /// <summary>Takes no more than there is.</summary>
    public void SubstractCurrency(float v) => Keep(Math.Max(0, value - v));

    public virtual void OnLoadingData() => SaveManager.instance.RegisterData(SaveId, value);
    public virtual void OnLoadData() => value = SaveManager.instance.GetDataFloat(SaveId);

    void Keep(float balance)
    {
        value = balance;
        SaveManager.instance.SetData(SaveId, balance);
    }
}
