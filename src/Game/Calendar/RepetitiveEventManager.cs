namespace Kettlorum.Game.Calendar;

/// <summary>Days that a cafe celebrates every year, by the clock on the player's wall. Its door costs less then.</summary>
public sealed class RepetitiveEventManager : OnePerGame<RepetitiveEventManager>
{
    /// <param name="event_id">Which.</param>
    /// <param name="day">Of the month on which it begins.</param>
    /// <param name="month">From 1 on.</param>
    /// <param name="time_duration">In minutes.</param>
    /// <param name="offer">The share of the price that it takes off.</param>
    public sealed record RepetitiveEventDTO(
        EventRepetitive event_id,
        int day,
        int month,
        float time_duration,
        float offer
    )
    {
        /// <summary>The 29th of February has no such day in most years.</summary>
        public bool Is_Active
        {
            get
            {
                var now = Clock.Now;
                if (day > DateTime.DaysInMonth(now.Year, month))
                    return false;
                var begin = new DateTime(now.Year, month, day);
                return begin < now && now < begin.AddMinutes(time_duration);
            }
        }
    }

    public sealed record RepetitiveStageEvent(StageId stageid, RepetitiveEventDTO[] eventos);

    /// <summary>A week of open house, as content/open_house.json has it.</summary>
    sealed record OpenHouse(string From, string To, float Offer)
    {
        internal RepetitiveStageEvent Of(StageId cafe)
        {
            var week = new YearlySeason(From, To);
            return new(
                cafe,
                [
                    new(
                        EventRepetitive.IndependenceDay,
                        week.First.Day,
                        week.First.Month,
                        (float)week.Length.TotalMinutes,
                        Offer
                    ),
                ]
            );
        }
    }

    public IReadOnlyList<RepetitiveStageEvent> eventos { get; } =
    [.. Content.Table<Dictionary<StageId, OpenHouse>>("open_house.json").Select(static row => row.Value.Of(row.Key))];

    public bool IsAviable(StageId stageid, EventRepetitive repetitive_event) =>
        Find(stageid, repetitive_event)?.Is_Active == true;

    /// <summary>The share of the price that the day takes off; 1 where there is no such day.</summary>
    public float GetOffer(StageId stageid, EventRepetitive repetitive_event) =>
        Find(stageid, repetitive_event)?.offer ?? 1;

    RepetitiveEventDTO? Find(StageId stageid, EventRepetitive repetitive_event) =>
        eventos
            .FirstOrDefault(cafe => cafe.stageid == stageid)
            ?.eventos.FirstOrDefault(one => one.event_id == repetitive_event);
}
