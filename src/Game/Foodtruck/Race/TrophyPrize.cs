namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The cup of a tour, as a prize for winning its race. From then on, it stands on the player's shelf.
/// </summary>
sealed class TrophyPrize(FoodtruckTrophyManager.TrophyData trophy) : Prize
{
    internal override int Rank => int.MaxValue;
    internal override bool IsLarge => true;
    internal override bool IsBigDeal => true;

    private protected override void Credit() => FoodtruckTrophyManager.instance.UnlockTrophy(trophy.idEvent);

    internal override void Draw(PrizeCard card) =>
        card.Paint(trophy.idTrophyDict, LocalizationManager.instance.GetText(trophy.idLocalization));
}
