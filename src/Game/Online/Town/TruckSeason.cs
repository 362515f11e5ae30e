namespace Kettlorum.Game.Online;

/// <summary>A season of the foodtruck: one of the rounds of a tour. The tours stand in the value "foodtruck_events_config2".</summary>
/// <param name="Id">The tour's, with the number of the round where there are several.</param>
readonly record struct TruckSeason(string Id, string Tour, Season Season)
{
    /// <param name="NumCycles">How many rounds it has.</param>
    /// <param name="DurationSg">Seconds of each.</param>
    sealed record Row(string TournamentId, DateTimeOffset StartTimeIso, int NumCycles, int DurationSg)
    {
        internal DateTime Begins => StartTimeIso.UtcDateTime;
        internal TimeSpan Round => TimeSpan.FromSeconds(DurationSg);
    }

    internal static TruckSeason Now => At(Clock.UtcNow) ?? throw Request.Refusal("no tour is on its way");

    /// <summary>Null when there was none.</summary>
    internal TruckSeason? Before => At(Season.Begins.AddTicks(-1));

    /// <summary>The season of the tour that is on; of several tours, the first in the list. Null where there is none.</summary>
    internal static TruckSeason? At(DateTime moment)
    {
        const string Key = "foodtruck_events_config2";
        var tours = Content.Parse<Row[]>(Tracking.instance.GetRemoteValue(Key), Key);
        if (
            Array.Find(tours, tour => tour.Begins <= moment && moment < tour.Begins + tour.NumCycles * tour.Round)
            is not { } tour
        )
            return null;
        var round = Season.At(moment, tour.Begins, tour.Round);
        // Counted on from tour to tour.
        var number = Season.At(round.Begins, tours.Min(static tour => tour.Begins), tour.Round).Number;
        return new(
            tour.NumCycles == 1 ? tour.TournamentId : $"{tour.TournamentId}-{round.Number}",
            tour.TournamentId,
            round with
            {
                Number = number,
            }
        );
    }
}
