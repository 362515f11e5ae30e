namespace Kettlorum.Game.Foodtruck;

/// <summary>The state of a gift: not reached yet, claimed, or ready to be claimed.</summary>
public enum RewardSlotState
{
    LOCKED,
    CLAIMED,
    INPROGRESS,
}

/// <summary>A gift beside the road.</summary>
public sealed class RewardSlotDataDTO
{
    /// <summary>The kind of gift. Empty for none.</summary>
    public string id = "";
    public int ammount;
    public RewardSlotState state;

    public RewardSlotDataDTO Clone() =>
        new()
        {
            id = id,
            ammount = ammount,
            state = state,
        };
}
