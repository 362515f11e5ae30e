using System.Globalization;

namespace Kettlorum.Game.Foodtruck;

/// <summary>The dates of the tours, from the remote configuration value "foodtruck_events_config2".</summary>
public sealed class FTREventConfig
{
    const string Key = "foodtruck_events_config2";

    /// <param name="num_cycles">The number of races in the tour.</param>
    /// <param name="duration_sg">Seconds that each race lasts.</param>
    public sealed record EventJsonData(string tournament_id, string start_time_iso, int num_cycles, int duration_sg);

    public readonly record struct FTREventConfigDTO(
        string tournament_id,
        DateTime start_time,
        DateTime end_time,
        int num_cycles,
        int duration_sg
    );

    /// <summary>The dates of all tours. Null until they have been read for the first time.</summary>
    public FTREventConfigDTO[]? event_config { get; private set; }

    /// <summary>Reads the dates from remote configuration. If that fails, the previous dates are kept.</summary>
    public void OnRemoteUpdate()
    {
        if (Tracking.instance.GetRemoteValue(Key) is not { Length: > 0 } text)
            return;
        if (JsonHelper.getJsonArray<EventJsonData>(text) is not { } rows)
        {
            Tracking.LogError(
                new InvalidDataException(
                    $"{Key} in the remote configuration can't be read, so the previous dates of the tours are kept"
                )
            );
            return;
        }
        event_config = [.. rows.Select(Read).TakeWhile(static tour => tour is not null).OfType<FTREventConfigDTO>()];
    }

    /// <summary>
    /// Converts a row of the remote configuration. Returns null if the tour's start can't be read. In that case, the
    /// tours after it are ignored, too.
    /// </summary>
    static FTREventConfigDTO? Read(EventJsonData row) =>
        DateTime.TryParse(
            row.start_time_iso,
            CultureInfo.InvariantCulture,
            DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal,
            out var begins
        )
            ? new(
                row.tournament_id,
                begins,
                begins.AddSeconds((double)row.num_cycles * row.duration_sg),
                row.num_cycles,
                row.duration_sg
            )
            : null;

    public bool HasEventActive() => Current is not null;

    public static bool IsEventActive(FTREventConfigDTO evento, DateTime nowDate) =>
        evento.start_time <= nowDate && nowDate <= evento.end_time;

    /// <summary>
    /// Returns the ID of the current tour, or an empty string if there is none. If several tours are on, the first in
    /// the list counts.
    /// </summary>
    public string GetCurrentTournamentID() => Current?.tournament_id ?? "";

    /// <summary>The time left in the current race according to the dates, or zero between tours.</summary>
    internal TimeSpan RaceLeft
    {
        get
        {
            if (Current is not { } tour)
                return default;
            var race = TimeSpan.FromSeconds(tour.duration_sg);
            return race - TimeSpan.FromTicks((Clock.UtcNow - tour.start_time).Ticks % race.Ticks);
        }
    }

    FTREventConfigDTO? Current
    {
        get
        {
            foreach (var tour in event_config ?? [])
                if (IsEventActive(tour, Clock.UtcNow))
                    return tour;
            return null;
        }
    }
}
