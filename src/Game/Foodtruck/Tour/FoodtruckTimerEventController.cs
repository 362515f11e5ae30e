namespace Kettlorum.Game.Foodtruck;

/// <summary>Counts down what is left of the season, since the server last told.</summary>
public sealed class FoodtruckTimerEventController : OnePerGame<FoodtruckTimerEventController>
{
    int base_time_left;
    int last_time;

    /// <summary>The server has told.</summary>
    public bool HasTimeConfig { get; private set; }

    public bool IsEndTime { get; private set; }

    /// <summary>How long the tour still lasts, in seconds.</summary>
    public int LeftTime
    {
        get
        {
            var left = last_time + base_time_left - TimeUtils.GetTimerEpoch();
            IsEndTime |= left < 1;
            return Math.Max(0, left);
        }
    }

    public void SetTimer(int base_time_left) =>
        (this.base_time_left, last_time, IsEndTime, HasTimeConfig) = (
            base_time_left,
            TimeUtils.GetTimerEpoch(),
            false,
            true
        );
}
