namespace Kettlorum.Game;

/// <summary>What a guest has ordered, and how long he will wait for it.</summary>
public sealed partial class CustomerPanel : Component
{
    public int row;

    /// <summary>What a guest's secrets go by.</summary>
    public string EventID => $"CUSTOMER_{row}_RECIPE_SWITCH";

    public int PatienceLevel { private get; set; }

    /// <summary>Whole seconds.</summary>
    public int RealPatienceTime { private get; set; }

    public void UpdateFace() { }
    public void Stop() { }

    /// <summary>How much of the patience is used up, from 0 to 1.</summary>
    public float GetNormalizedTime() => 0;
    public void ResetTimer() { }
    public void SetPatience(float timeout) { }
    public void RefillPatience(float tweenDuration) { }
    public void ForceRefillPatience(float tweenDuration) { }
    public void SetOrder(List<string> order_list, OmniPlayer omniPlayer) { }

    /// <summary>Null where the level has none such.</summary>
    public IMachine? GetMachine(string spot_id) => null;

    /// <summary>Ticks a dish.</summary>
    public void CheckOrder(string p) { }
    public void Sub() { }
    public void UnSub() { }
    public void OnVisibilitySwitch(string id, int targets, bool isHidden) { }

    /// <summary>No more secrets.</summary>
    public void Reveal() { }
}
