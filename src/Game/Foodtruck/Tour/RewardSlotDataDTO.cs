namespace Kettlorum.Game.Foodtruck;

/// <summary>Whether a gift's day is still ahead, it was taken, or it waits.</summary>
public enum RewardSlotState
{
    LOCKED,
    CLAIMED,
    INPROGRESS,
}

/// <summary>A gift at the side of the road.</summary>
public sealed class RewardSlotDataDTO
{
    /// <summary>The kind of gift; empty for none.</summary>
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
