namespace Kettlorum.Tests.Machines;

/// <summary>
/// All cafes at their busiest: all seats are taken, machines are working, finished or broken, and everything is
/// decorated.
/// </summary>
public class BusyFloorTests
{
    public static TheoryData<StageId> Cafes => [.. CafeList.All];

    const float MostHidden = .2f;
    const float MostBehindGuests = .25f;
    const float LeastClickable = .98f;
    const float MostHiddenOfNumber = .4f;

    [Theory, MemberData(nameof(Cafes))]
    public void Everything_in_use_in_a_full_cafe_is_visible_and_reacts_where_the_player_sees_it(StageId stage)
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
            var faults = rows.Where(static row => row.Hidden > MostHidden || row.Clickable < LeastClickable)
                .Select(row =>
                    $"Level {level}: {row.HiddenBy} hides {row.Hidden:0%} of {row.Thing}. Clicks work on {row.Clickable:0%} of it, and hit {row.ClickedInstead} on the rest."
                );
            Assert.True(!faults.Any(), string.Join('\n', faults));
            Assert.All(
                BusyFloor.BehindSeats(),
                machine =>
                    Assert.True(
                        machine.Fraction < MostBehindGuests,
                        $"Level {level}: guests with laptops hide {machine.Fraction:0%} of {machine.Name}."
                    )
            );
            foreach (var machine in WorldIso.instance.GetMachines().Cast<Machine>())
                machine.Restock();
            game.Play(.1f);
            Assert.All(
                BusyFloor.HiddenNumbers(),
                machine =>
                    Assert.True(
                        machine.Fraction < MostHiddenOfNumber,
                        $"Level {level}: {machine.Fraction:0%} of the number on {machine.Machine} is hidden."
                    )
            );
        }
    }

    [Theory, InlineData("fame-day"), InlineData("truck-day")]
    public void Everything_in_use_on_the_roads_reacts_where_the_player_sees_it(string day)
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
        Assert.All(rows, static row => Assert.True(row.Clickable >= LeastClickable, $"{row}"));
    }
}
