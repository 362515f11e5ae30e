namespace Kettlorum.Tests.Core;

public class EnumConfigTests
{
    /// <summary>Saves and other players send these numbers: a value slipped into the middle would turn coins into nails.</summary>
    [Theory]
    [InlineData(BootPhase.PreLoadLocalization, 11, 12)]
    [InlineData(StageId.Xmas20, 17, 42)]
    [InlineData(StageId.Valentine21, 19, 42)]
    [InlineData(StageId.PHI, 42, 42)]
    [InlineData(RecollectId.StagePHI, 39, 40)]
    [InlineData(AwardTrackerId.None, 16, 93)]
    [InlineData(AwardTrackerId.BestStarsPHI, 92, 93)]
    [InlineData(ProductId.Coxina, 39, 177)]
    [InlineData(ProductId.Mangostan_Icecream_Thai, 176, 177)]
    [InlineData(SpotId.BeautyVellmar, 152, 153)]
    [InlineData(BuffId.None, -1, 125)]
    [InlineData(BuffId.CookSpeedUp22, 123, 125)]
    [InlineData(EffectId.WasteTokenMiniGame, 26, 27)]
    [InlineData(CurrencyId.Nails, 3, 24)]
    [InlineData(CurrencyId.KeyVal26, 23, 24)]
    [InlineData(PrizeId.RewardFuelCoinsFTR, 15, 16)]
    [InlineData(PopupId.CloudLogin, 41, 95)]
    [InlineData(PopupId.PokerMiniGame, 77, 95)]
    [InlineData(PopupId.FoodtruckTrophyRoom, 95, 95)]
    [InlineData(TimerEvent.Phi, 15, 16)]
    [InlineData(GachaEvent.PHI, 15, 16)]
    [InlineData(MiniGame.None, 5, 6)]
    [InlineData(TierId.tier_12, 12, 13)]
    public void Shared_names_keep_their_numbers(Enum value, int number, int count)
    {
        Assert.Equal(number, Convert.ToInt32(value));
        Assert.Equal(count, Enum.GetValues(value.GetType()).Length);
    }
}
