namespace Kettlorum.Game.Prizes;

/// <summary>Tokens of an event with a wheel of prizes.</summary>
/// <param name="piece">How many, and their picture.</param>
/// <param name="tag">Where they come from, for the books.</param>
public sealed class PopupClaimEventPrize(TokenEventManager.EventPrizeDTO piece, string tag)
    : PopupClaimCurrencyPrize(new(TokenEventManager.EVENT_CURRENCY, piece.value, tag))
{
    internal override string Sound => "april-fool-collect";

    internal override void Draw(PrizeCard card) => card.Paint(piece.fab_prize, Plus(piece.value));
}

/// <summary>Turns of that wheel on which no prank can come.</summary>
public sealed class PopupClaimEventSpecial(int value) : Prize
{
    internal override string Sound => "april-fool-collect";

    private protected override void Credit() => TokenEventManager.instance.GetTokenEvent().AddPranklessSpins(value);

    internal override void Draw(PrizeCard card) => card.Paint("prize-wheel", Plus(value));
}

/// <summary>Points of an event in which they are gathered all over the game.</summary>
/// <param name="piece">How many, and their picture.</param>
public sealed class PopupClaimHarvestEventPrize(HarvestEventManager.EventPrizeDTO piece) : Prize
{
    internal override string Sound => "april-fool-collect";

    private protected override void Credit() => HarvestEventManager.instance.GetHarvestEvent().Harvest(piece.value);

    internal override void Draw(PrizeCard card) => card.Paint(piece.fab_prize, Plus(piece.value));
}
