namespace Kettlorum.Game.Prizes;

/// <summary>Tokens of the season.</summary>
/// <param name="piece">The number of tokens, and their picture.</param>
/// <param name="tag">The source of the tokens, for analytics.</param>
public sealed class PopupClaimEventPrize(TokenEventManager.EventPrizeDTO piece, string tag)
    : PopupClaimCurrencyPrize(new(TokenEventManager.EVENT_CURRENCY, piece.value, tag))
{
    internal override string Sound => "april-fool-collect";

    internal override void Draw(PrizeCard card) => card.Paint(piece.fab_prize, Plus(piece.value));
}

/// <summary>Spins of the carousel that can't stop at a prank.</summary>
public sealed class PopupClaimEventSpecial(int value) : Prize
{
    internal override string Sound => "april-fool-collect";

    private protected override void Credit() => TokenEventManager.instance.GetTokenEvent().AddPranklessSpins(value);

    internal override void Draw(PrizeCard card) => card.Paint("prize-wheel", Plus(value));
}

/// <summary>Points for an event in which the player collects points all over the game.</summary>
/// <param name="piece">The number of points, and their picture.</param>
public sealed class PopupClaimHarvestEventPrize(HarvestEventManager.EventPrizeDTO piece) : Prize
{
    internal override string Sound => "april-fool-collect";

    private protected override void Credit() => HarvestEventManager.instance.GetHarvestEvent().Harvest(piece.value);

    internal override void Draw(PrizeCard card) => card.Paint(piece.fab_prize, Plus(piece.value));
}
