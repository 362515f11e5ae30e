namespace Kettlorum.Game;

/// <summary>Over a guest who wants to order. A tap sends the cook to him; the sooner he comes, the more it brings.</summary>
public sealed partial class TakeOrder : ObjectPoke, ISwipeable
{
    static readonly PerGame<(bool IsEnabled, bool IsAuto)> rules = new(static () => (true, false));

    /// <summary>Taps count.</summary>
    public static bool IS_ENABLED { get => rules.Value.IsEnabled; set => rules.Value = rules.Value with { IsEnabled = value }; }

    /// <summary>Guests are asked at once, without the cook.</summary>
    public static bool AUTO_TAKE { get => rules.Value.IsAuto; set => rules.Value = rules.Value with { IsAuto = value }; }

    public CustomerConsumer? Customer { get; set; }

    /// <summary>Nobody has tapped it yet.</summary>
    public bool CanTakeOrder { get; private set; } = true;

    public int PatienceLevel { private get; set; }

    /// <summary>Whole seconds.</summary>
    public int RealPatienceTime { private get; set; }

    public void UpdateFace() { }
    public void Stop() { }

    /// <summary>Pays for being quick.</summary>
    public void EvalBonus() { }
    public void SetOffsetSlot(Vector2 offset) { }

    /// <summary>How much of the patience is used up, from 0 to 1.</summary>
    public float GetNormalizedTime() => 0;
    public void AutoTakeOrder() { }
    public void ResetTimer() { }
    public void SetPatience(float timeout) { }
    public void RefillPatience(float tweenDuration) { }
    public void ForceRefillPatience(float tweenDuration) { }
    public void OnSwipe() { }
}
