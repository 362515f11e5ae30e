namespace Kettlorum.Game.Economy;

/// <summary>An amount that the player owns. It is saved with every change, and may be shown later than it is owned.</summary>
public abstract class Balance(string saveId, float start_value = 0)
{
    readonly Saved<float> owned = new(saveId, start_value);

    /// <summary>The name under which it is saved.</summary>
    internal string SaveId => owned.Id;

    /// <summary>Owned but not yet shown, the oldest first.</summary>
    readonly Queue<float> queue_updates = [];

    /// <summary>What a new player has.</summary>
    public float start_value { get; } = start_value;

    /// <summary>What the player owns.</summary>
    public float value => owned.Value;

    public float VisualValue => value - queue_updates.Sum();

    public void VisualAdd(float value) => queue_updates.Enqueue(value);

    public void VisualUpdate() => queue_updates.TryDequeue(out _);

    /// <summary>Less than nothing takes, and may leave a debt.</summary>
    public void AddCurrency(float v) => owned.Value += v;

    /// <summary>Takes no more than there is.</summary>
    public void SubstractCurrency(float v) => owned.Value = Math.Max(0, value - v);
}
