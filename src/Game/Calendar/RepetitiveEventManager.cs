namespace Kettlorum.Game.Calendar;

/// <summary>
/// Celebrations that a cafe has every year, on dates in the player's local time. While one is on, opening the cafe
/// costs less.
/// </summary>
public sealed class RepetitiveEventManager : OnePerGame<RepetitiveEventManager>
{
    /// <param name="day">Day of the month on which it starts.</param>
    /// <param name="month">Month in which it starts, from 1 to 12.</param>
    /// <param name="time_duration">Duration in minutes.</param>
    /// <param name="offer">The discount, as a fraction of the price.</param>
    public sealed record RepetitiveEventDTO(
        EventRepetitive event_id,
        int day,
        int month,
        float time_duration,
        float offer
    )
    {
        /// <summary>
        /// True while the celebration is on. If it starts on 29 February, it only takes place in leap years.
        /// </summary>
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

    /// <summary>A week in which opening a cafe costs less, as defined in content/open_house.json.</summary>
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

    /// <summary>
    /// The discount during the celebration, as a fraction of the price. Returns 1 if the cafe has no such event.
    /// </summary>
    public float GetOffer(StageId stageid, EventRepetitive repetitive_event) =>
        Find(stageid, repetitive_event)?.offer ?? 1;

    RepetitiveEventDTO? Find(StageId stageid, EventRepetitive repetitive_event) =>
        eventos
            .FirstOrDefault(cafe => cafe.stageid == stageid)
            ?.eventos.FirstOrDefault(celebration => celebration.event_id == repetitive_event);
}
