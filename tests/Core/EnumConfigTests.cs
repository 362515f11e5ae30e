namespace Kettlorum.Tests.Core;

public class EnumConfigTests
{
    /// <summary>
    /// Saves and the data of other players contain these numbers. A value that was inserted in the middle would, for
    /// example, turn coins into nails.
    /// </summary>
    [Theory]
    [InlineData(BootPhase.PreLoadLocalization, 11)]
    [InlineData(StageId.Xmas20, 17)]
    [InlineData(StageId.Valentine21, 19)]
    [InlineData(StageId.PHI, 42)]
    [InlineData(RecollectId.StagePHI, 39)]
    [InlineData(AwardTrackerId.None, 16)]
    [InlineData(AwardTrackerId.BestStarsPHI, 92)]
    [InlineData(ProductId.Coxina, 39)]
    [InlineData(ProductId.Mangostan_Icecream_Thai, 176)]
    [InlineData(SpotId.BeautyVellmar, 152)]
    [InlineData(BuffId.None, -1)]
    [InlineData(BuffId.CookSpeedUp22, 123)]
    [InlineData(EffectId.WasteTokenMiniGame, 26)]
    [InlineData(CurrencyId.Nails, 3)]
    [InlineData(CurrencyId.KeyVal26, 23)]
    [InlineData(PrizeId.RewardFuelCoinsFTR, 15)]
    [InlineData(PopupId.CloudLogin, 41)]
    [InlineData(PopupId.PokerMiniGame, 77)]
    [InlineData(PopupId.FoodtruckTrophyRoom, 95)]
    [InlineData(TimerEvent.Phi, 15)]
    [InlineData(GachaEvent.PHI, 15)]
    [InlineData(MiniGame.None, 5)]
    [InlineData(TierId.tier_12, 12)]
    public void Enum_values_used_in_saves_keep_their_numbers(Enum value, int number) =>
        Assert.Equal(number, Convert.ToInt32(value));
}
