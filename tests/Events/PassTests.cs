using static Kettlorum.Game.Stages.LevelManager;
using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Tests.Events;

/// <summary>
/// A player who owns the diner, Japan, Brazil and France buys the golden pot, the largest pass of a season.
/// </summary>
public class PassTests
{
    const string OpensSuffix = " opens now";
    const string ComfortSuffix = ": best Wi-Fi and warranty";

    public static TheoryData<int> Months => [.. Enumerable.Range(1, 12)];

    [Theory, MemberData(nameof(Months))]
    public void Golden_pot_gives_what_it_promises_to_cafes_that_are_open(int month)
    {
        var saved = SavedInDiner(20);
        foreach (var cafe in (StageId[])[StageId.Japan, StageId.France, StageId.Brazil])
            saved.Set($"0_last_unlock{cafe}", -2);
        using var game = new TestGame(saved, new(2027, month, 12, 18, 0, 0, TimeSpan.Zero));
        game.PlayUntil(() => game.CanTap("season"), what: "the map");
        game.Tap("season");
        game.PlayUntil(() => game.CanTap("pass") || game.CanTap("cups"), what: "the season");
        if (game.CanTap("cups"))
            game.Tap("cups"); // In April, the carousel opens first.
        game.PlayUntil(() => game.CanTap("pass"), what: "the cups");
        game.Tap("pass");
        game.PlayUntil(() => game.CanTap("buy 3"), what: "the pots");
        var opened = PromisedCafes(OpensSuffix);
        var improved = PromisedCafes(ComfortSuffix);
        Assert.True(
            game.Sees(
                $"{HarvestEventManager.instance.GetHarvestEvent().milestones.Count(static cup => !cup.prize_paid.isSadPrize)} prizes under glass"
            )
        );
        game.Tap("buy 3");
        game.PlayUntil(() => game.CanTap("take"), what: "the till");
        game.Tap("take");
        game.PlayUntil(() => game.CanTap("pass"), what: "the cups");
        Assert.All(opened.Concat(improved), static cafe => Assert.Equal(StageStatus.Open, cafe.GetStatus));
        Assert.All(
            improved,
            static cafe =>
                Assert.All(
                    ["Wifi", "Warranty"],
                    spot => Assert.True(SpotManager.instance.GetItem(spot)!.IsMaxed(cafe.stage_id))
                )
        );
        Assert.InRange(GlobalEventManager.instance.GetEvent()!.MultiplierTimeLeft(), 89 * 86_400, 90 * 86_400);
        Assert.Single(improved);

        // Finds the cafes by the names that the popup shows.
        List<StageDTO> PromisedCafes(string suffix) =>
            [
                .. game
                    .Texts.Where(text => text.EndsWith(suffix, StringComparison.Ordinal))
                    .Select(text =>
                        LevelManager.instance.stages.Single(cafe => cafe.GetNameLocalized() == text[..^suffix.Length])
                    ),
            ];
    }
}
