namespace Kettlorum.Game.Calendar;

/// <summary>The prize in a cup.</summary>
public sealed class HarvestEventPrizeDTO : SeasonGift
{
    public OutfitManager.RarityId rarity;

    /// <summary>True if the cup contains no prize.</summary>
    public bool isSadPrize;
}
