namespace Kettlorum.Game.Calendar;

/// <summary>What a full cup gives.</summary>
public sealed class HarvestEventPrizeDTO : SeasonGift
{
    public OutfitManager.RarityId rarity;

    /// <summary>There is nothing in this cup.</summary>
    public bool isSadPrize;
}
