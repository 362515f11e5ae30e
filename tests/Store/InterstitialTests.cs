namespace Kettlorum.Tests.Store;

/// <summary>Who asks the player for something between two screens.</summary>
public class InterstitialTests : Evening
{
    static InterstitialManager Callers => InterstitialManager.instance;

    [Fact]
    public void Somebody_asks_when_he_has_counted_far_enough_and_begins_anew()
    {
        Begin();
        List<bool> asked = [];
        for (var day = 0; day < 12; day++)
        {
            Callers.AddCurrent(InterstitialId.OfferBoostSkills, 1);
            asked.Add(Callers.CanCall(InterstitialId.OfferBoostSkills));
        }
        Assert.InRange(asked.Count(static yes => yes), 2, 4); // After three to five days.
        Assert.False(asked[0] || asked[1]);
        Callers.AddCurrent(InterstitialId.InterstitialAd, 1000);
        Assert.False(Callers.CanCall(InterstitialId.InterstitialAd)); // Adverts never come by themselves.
    }

    [Fact]
    public void What_was_counted_and_answered_outlives_the_evening()
    {
        Begin();
        Callers.AddCurrent(InterstitialId.RateApp, 7);
        Assert.False(Callers.IsFinish(InterstitialId.RateApp));
        Callers.Finish(InterstitialId.RateApp);
        Saves.Load(0);
        Assert.Equal(
            (7, true),
            (Callers.FindInterstitial(InterstitialId.RateApp)!.current, Callers.IsFinish(InterstitialId.RateApp))
        );
    }
}
