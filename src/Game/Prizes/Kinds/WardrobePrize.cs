namespace Kettlorum.Game.Prizes;

/// <summary>Something that the player's cook can show from now on. For what he could already, something else comes back.</summary>
public abstract class WardrobePrize : Prize
{
    /// <summary>Whoever sells such things has to look again at what the player has.</summary>
    internal abstract string TrackerId { get; }

    internal override bool IsLarge => true;

    internal override bool IsBigDeal => Rarity == OutfitManager.RarityId.Orange;

    /// <summary>The text id of its name.</summary>
    private protected abstract string Name { get; }

    private protected abstract bool IsOwned { get; }

    /// <summary>Null until it is given. Then: whether the player had it before.</summary>
    bool? isRepeated;

    private protected override void Credit()
    {
        isRepeated = IsOwned;
        if (isRepeated == true)
            Refund(InReturn);
        else
            Collect();
    }

    private protected abstract void Collect();

    /// <inheritdoc cref="Prize.ForSpare"/>
    private protected virtual CurrencySTO InReturn => ForSpare;

    /// <summary>Somebody who shows it.</summary>
    private protected abstract void BuildModel(SceneObject root);

    internal override void Draw(PrizeCard card)
    {
        card.Paint(BuildModel, new(Name), isRepeated == true);
        // White is what everybody has.
        if (Rarity != OutfitManager.RarityId.White)
            card.Mark(Rarity);
        if (Refunded is { } refund)
            card.AddRefund(refund);
    }
}
