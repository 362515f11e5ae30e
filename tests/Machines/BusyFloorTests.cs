namespace Kettlorum.Tests.Machines;

/// <summary>All cafes as they are when it matters: all seats are taken, machines work, are done or broken, and everything is decorated.</summary>
public class BusyFloorTests
{
    public static TheoryData<StageId> Cafes => [.. Kitchens.All];

    const float MostHidden = .2f;
    const float MostBehindGuests = .25f;
    const float LeastAnswers = .98f;

    [Theory, MemberData(nameof(Cafes))]
    public void Nothing_that_is_used_stands_behind_anything_and_what_one_sees_of_it_is_what_one_taps(StageId stage)
    {
        foreach (var level in new[] { 1, 2, 3 })
        {
            var page = Pages.All.First(page =>
                string.Equals(page.Name, $"cafe-{stage}-{level}-work", StringComparison.OrdinalIgnoreCase)
            );
            using var game = new TestGame(begin: () =>
            {
                View.Fit(1138, 640);
                page.Build();
            });
            game.Play(page.Seconds);
            page.Play!(game);
            BusyFloor.TakeAllSeats();
            game.Play(.5f);
            var rows = BusyFloor.Measure(game);
            Assert.True(rows.Count > 10);
            var faults = rows.Where(static row => row.Hidden > MostHidden || row.Answers < LeastAnswers)
                .Select(row =>
                    $"Level {level}: {row.Thing} is hidden to {row.Hidden:0%} by {row.By}, and answers on {row.Answers:0%}, else {row.Instead}"
                );
            Assert.True(!faults.Any(), string.Join('\n', faults));
            Assert.All(
                BusyFloor.BehindSeats(),
                machine =>
                    Assert.True(
                        machine.Share < MostBehindGuests,
                        $"Level {level}: guests with laptops hide {machine.Share:0%} of {machine.Name}."
                    )
            );
        }
    }

    [Theory, InlineData("fame-day"), InlineData("truck-day")]
    public void What_one_sees_is_what_one_taps_on_the_roads_too(string day)
    {
        var page = Pages.All.First(page => page.Name == day);
        using var game = new TestGame(begin: () =>
        {
            View.Fit(1138, 640);
            page.Build();
        });
        page.Play!(game);
        var rows = BusyFloor.MeasureWithSigns();
        Assert.Contains(rows, static row => row.Thing == "guest");
        Assert.All(rows, static row => Assert.True(row.Answers >= LeastAnswers, $"{row}"));
    }
}
