namespace Kettlorum.Game.Prizes;

/// <summary>
/// Something new for the player's cook to wear or to perform. If the player already has it, they get something else
/// instead.
/// </summary>
public abstract class WardrobePrize : Prize
{
    /// <summary>The id of the event that makes the shops check again what the player owns.</summary>
    internal abstract string TrackerId { get; }

    internal override bool IsLarge => true;

    internal override bool IsBigDeal => Rarity == OutfitManager.RarityId.Orange;

    /// <summary>The text id of the thing's name.</summary>
    private protected abstract string Name { get; }

    private protected abstract bool IsOwned { get; }

    /// <summary>True if the player already had the thing. Null until the prize is given.</summary>
    bool? isDuplicate;

    private protected override void Credit()
    {
        isDuplicate = IsOwned;
        if (isDuplicate == true)
            Refund(InReturn);
        else
            Collect();
    }

    private protected abstract void Collect();

    /// <inheritdoc cref="Prize.DuplicateRefund"/>
    private protected virtual CurrencySTO InReturn => DuplicateRefund;

    /// <summary>Builds a figure that wears the clothes or performs the dance.</summary>
    private protected abstract void BuildModel(SceneObject root);

    internal override void Draw(PrizeCard card)
    {
        card.Paint(BuildModel, new(Name), isDuplicate == true);
        // White means that everyone has the item, so it needs no mark.
        if (Rarity != OutfitManager.RarityId.White)
            card.Mark(Rarity);
        if (Refunded is { } refund)
            card.AddRefund(refund);
    }
}
