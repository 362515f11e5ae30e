namespace Kettlorum.Game.Prizes;

/// <summary>Something that needs only a picture. Whoever hands it out sees to the rest.</summary>
/// <param name="prize_id">The picture: an icon by its name, or any drawing by its path below content/art.</param>
/// <param name="name">Null for what its picture tells.</param>
/// <param name="text">On the card, where others say how much.</param>
public sealed class PopupClaimGenericPrize(string prize_id, Words? name = null, Words? text = null) : Prize
{
    private protected override void Credit() { }

    internal override void Draw(PrizeCard card)
    {
        card.Paint(prize_id, $"{text}");
        if (name is { } known)
            card.Name(known);
    }
}

/// <summary>All skills are better for a day. The shop shows how when the player has taken it.</summary>
public sealed class PopupClaimBoostSkillsPrize : Prize
{
    private protected override void Credit() => SkillManager.instance.BoostSkills();

    internal override void Draw(PrizeCard card) =>
        card.Paint("lightning", LocalizationManager.instance.GetText("prize_boost"));
}
