namespace Kettlorum.Game.Foodtruck;

/// <summary>Calculates the time left in the race from the value that the server reported last.</summary>
public sealed class FoodtruckTimerEventController : OnePerGame<FoodtruckTimerEventController>
{
    int base_time_left;
    int last_time;

    /// <summary>True once the server has reported the time left.</summary>
    public bool HasTimeConfig { get; private set; }

    /// <summary>True once the time is up. Only updated when <see cref="LeftTime"/> is read.</summary>
    public bool IsEndTime { get; private set; }

    /// <summary>Seconds until the race ends.</summary>
    public int LeftTime
    {
        get
        {
            var left = last_time + base_time_left - TimeUtils.GetTimerEpoch();
            IsEndTime |= left < 1;
            return Math.Max(0, left);
        }
    }

    public void SetTimer(int base_time_left)
    {
        this.base_time_left = base_time_left;
        last_time = TimeUtils.GetTimerEpoch();
        IsEndTime = false;
        HasTimeConfig = true;
    }
}
