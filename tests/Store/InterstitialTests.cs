namespace Kettlorum.Tests.Store;

/// <summary>Popups that ask the player for something between two screens.</summary>
public class InterstitialTests : Evening
{
    static InterstitialManager Interstitials => InterstitialManager.instance;

    [Fact]
    public void Interstitial_is_due_when_its_count_is_reached_and_then_counts_again()
    {
        Begin();
        List<bool> due = [];
        for (var day = 0; day < 12; day++)
        {
            Interstitials.AddCurrent(InterstitialId.OfferBoostSkills, 1);
            due.Add(Interstitials.CanCall(InterstitialId.OfferBoostSkills));
        }
        Assert.InRange(due.Count(static isDue => isDue), 2, 4); // After three to five days.
        Assert.False(due[0] || due[1]);
        Interstitials.AddCurrent(InterstitialId.InterstitialAd, 1000);
        Assert.False(Interstitials.CanCall(InterstitialId.InterstitialAd)); // Adverts never come by themselves.
    }

    [Fact]
    public void Count_and_answer_of_an_interstitial_are_saved()
    {
        Begin();
        Interstitials.AddCurrent(InterstitialId.RateApp, 7);
        Assert.False(Interstitials.IsFinish(InterstitialId.RateApp));
        Interstitials.Finish(InterstitialId.RateApp);
        Saves.Load(0);
        Assert.Equal(
            (7, true),
            (
                Interstitials.FindInterstitial(InterstitialId.RateApp)!.current,
                Interstitials.IsFinish(InterstitialId.RateApp)
            )
        );
    }
}
