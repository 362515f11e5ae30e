namespace Kettlorum.Game.Economy;

/// <summary>
/// How much the player owns of something. Every change is saved immediately, but may be shown to the player later.
/// </summary>
public abstract class Balance(string saveId, float start_value = 0)
{
    readonly Saved<float> owned = new(saveId, start_value);

    internal string SaveId => owned.Id;

    /// <summary>Amounts that the player owns but that aren't shown yet, with the oldest one first.</summary>
    readonly Queue<float> queue_updates = [];

    /// <summary>The balance in a new game.</summary>
    public float start_value { get; } = start_value;

    /// <summary>How much the player owns.</summary>
    public float value => owned.Value;

    public float VisualValue => value - queue_updates.Sum();

    public void VisualAdd(float value) => queue_updates.Enqueue(value);

    public void VisualUpdate() => queue_updates.TryDequeue(out _);

    /// <summary>Adds an amount. If it's negative, it's subtracted, and the balance may become negative.</summary>
    public void AddCurrency(float v) => owned.Value += v;

    /// <summary>Subtracts an amount, but not more than there is.</summary>
    public void SubstractCurrency(float v) => owned.Value = Math.Max(0, value - v);
}
