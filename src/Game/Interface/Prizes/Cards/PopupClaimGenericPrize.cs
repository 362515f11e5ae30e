namespace Kettlorum.Game;

/// <summary>Something that needs only a picture. Whoever gives it sees to the rest.</summary>
public sealed class PopupClaimGenericPrize : PrizeCard
{
    /// <param name="prize_id">The picture: an icon by its name, or any drawing by its path below content/art.</param>
    public void SetData(string prize_id) => Paint(prize_id, "");
}

/// <summary>All skills are better for a day. The shop shows how.</summary>
public sealed class PopupClaimBoostSkillsPrize : PrizeCard
{
    public void SetData() => Paint("lightning", LocalizationManager.instance.GetText("prize_boost"));
}
