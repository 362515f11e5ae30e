namespace Kettlorum.Tests.Day;

/// <summary>Who gets the offer of more time, and how much.</summary>
public class ExtraTimeTests : Evening
{
    sealed class Day : GameLogicExtraTime
    {
        /// <summary>Nobody plays it.</summary>
        protected override void Created() { }

        internal int Target = 1000;

        protected override int GetTargetScore() => Target;

        internal float? Offer(float money) => CanShowPopupTimeByAds(money, out _, out var seconds) ? seconds : null;
    }

    [Theory]
    [InlineData(12, 900, 10, 120, 180, 60f)] // A minute is left anyway.
    [InlineData(12, 900, 10, 120, 120, 32.4f)] // Two more guests at 12 seconds each, and some leniency.
    [InlineData(12, 990, 100, 120, 120, 20f)]
    [InlineData(12, 860, 1, 120, 120, 120f)] // Never more than the whole day.
    [InlineData(12, 840, 10, 120, 120, null)]
    [InlineData(12, 0, 0, 120, 120, null)]
    [InlineData(9, 900, 10, 120, 120, null)]
    [InlineData(12, 0, 10, 120, 120, 20f, 0)] // Nothing was asked for, and nothing earned.
    public void Who_is_close_to_the_first_star_gets_as_long_as_he_would_need(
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
