using System.Globalization;

namespace Kettlorum.Game.Foodtruck;

/// <summary>When there are tours: the value "foodtruck_events_config2".</summary>
public sealed class FTREventConfig
{
    const string Key = "foodtruck_events_config2";

    /// <param name="num_cycles">How many races it has.</param>
    /// <param name="duration_sg">Seconds of each.</param>
    public sealed record EventJsonData(string tournament_id, string start_time_iso, int num_cycles, int duration_sg);

    public readonly record struct FTREventConfigDTO(
        string tournament_id,
        DateTime start_time,
        DateTime end_time,
        int num_cycles,
        int duration_sg
    );

    /// <summary>Null until the value was read once.</summary>
    public FTREventConfigDTO[]? event_config { get; private set; }

    /// <summary>A value that cannot be read changes nothing.</summary>
    public void OnRemoteUpdate()
    {
        if (Tracking.instance.GetRemoteValue(Key) is not { Length: > 0 } text)
            return;
        if (JsonHelper.getJsonArray<EventJsonData>(text) is not { } rows)
        {
            Tracking.LogError(new InvalidDataException($"{Key} cannot be read"));
            return;
        }
        event_config = [.. rows.Select(Read).TakeWhile(static tour => tour is not null).OfType<FTREventConfigDTO>()];
    }

    /// <summary>Null for a tour whose beginning nobody understands. Those after it do not take place either.</summary>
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

    /// <summary>The tour that is on; of several, the first in the list. Empty when there is none.</summary>
    public string GetCurrentTournamentID() => Current?.tournament_id ?? "";

    /// <summary>How long the race that is on still lasts, by the table. Zero between tours.</summary>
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
