namespace Kettlorum.Game.Prizes;

/// <summary>A prize that is only a picture. The caller must give the player whatever the picture represents.</summary>
/// <param name="prize_id">The name of an icon, or the path of any other picture in content/art.</param>
/// <param name="name">The name of the prize, or null if the picture says enough.</param>
/// <param name="text">The text on the card, where other prizes show their quantity.</param>
public sealed class PopupClaimGenericPrize(string prize_id, Words? name = null, Words? text = null) : Prize
{
    private protected override void Credit() { }

    internal override void Draw(PrizeCard card)
    {
        card.Paint(prize_id, $"{text}");
        if (name is { } caption)
            card.Name(caption);
    }
}

/// <summary>Boosts all skills for a day. When the player has taken the card, the shop shows the effect.</summary>
public sealed class PopupClaimBoostSkillsPrize : Prize
{
    private protected override void Credit() => SkillManager.instance.BoostSkills();

    internal override void Draw(PrizeCard card) =>
        card.Paint("lightning", LocalizationManager.instance.GetText("prize_boost"));
}
