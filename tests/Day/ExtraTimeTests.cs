namespace Kettlorum.Tests.Day;

/// <summary>Which players are offered extra time, and how much.</summary>
public class ExtraTimeTests : Evening
{
    sealed class Day : GameLogicExtraTime
    {
        /// <summary>Does nothing, because the test never plays this day.</summary>
        protected override void Created() { }

        internal int Target = 1000;

        protected override int GetTargetScore() => Target;

        internal float? Offer(float money) => CanShowPopupTimeByAds(money, out _, out var seconds) ? seconds : null;
    }

    [Theory]
    [InlineData(12, 900, 10, 120, 180, 60f)] // The day has a minute left anyway.
    [InlineData(12, 900, 10, 120, 120, 32.4f)] // Enough for two more guests at 12 seconds each, with some tolerance.
    [InlineData(10, 990, 100, 120, 120, 20f)]
    [InlineData(12, 860, 1, 120, 120, 120f)] // Never more than the length of the whole day.
    [InlineData(12, 840, 10, 120, 120, null)]
    [InlineData(12, 0, 0, 120, 120, null)]
    [InlineData(9, 900, 10, 120, 120, null)]
    [InlineData(12, 0, 10, 120, 120, 20f, 0)] // No money was required, and none was earned.
    public void Extra_time_is_offered_close_to_the_first_star_and_lasts_as_long_as_needed(
        int dayNumber,
        float money,
        float served,
        float played,
        float length,
        float? seconds,
        int target = 1000
    )
    {
        Begin();
        LevelManager.instance.GetStage()!.Day = dayNumber;
        var day = SceneObject.Build<Day>(
            "day",
            root =>
                root.Add(
                    new Day
                    {
                        Target = target,
                        trackers =
                        [
                            new()
                            {
                                id = "game-time",
                                current = played,
                                target = length,
                            },
                            new()
                            {
                                id = "attend-customers",
                                current = served,
                                target = 20,
                            },
                        ],
                    }
                )
        );
        day.Init();
        Assert.Equal(seconds, day.Offer(money));
    }
}
