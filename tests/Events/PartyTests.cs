namespace Kettlorum.Tests;

public class PartyTests : Evening
{
    [Fact]
    public void Stars_light_candles_for_four_weeks_and_the_suit_is_given_once()
    {
        Preferences.Player.Set("0__loev_lu_l_Progress_Usa", 25);
        Begin();
        var party = LocalEventManager.instance.GetEvent()!;
        Assert.Equal((24, false), (party.GetCurrentMilestone()!.targetStar, party.IsAvailable()));
        party.Unlock();
        Assert.True(party.IsAvailable());
        Assert.Null(LocalEventManager.instance.RedeemMostSuitableEvent("com.quorvane.kettlorum.offeroutfit80off", null)); // Not lit yet.
        Assert.NotEmpty(LocalEventManager.instance.RedeemMostSuitableEvent("com.quorvane.kettlorum.offeroutfit20off", null)!);
        party.Unlock();
        Assert.False(party.IsAvailable());
        Assert.Null(LocalEventManager.instance.RedeemMostSuitableEvent("com.quorvane.kettlorum.offeroutfit20off", null));
    }
}
