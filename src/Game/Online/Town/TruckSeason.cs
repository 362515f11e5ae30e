namespace Kettlorum.Game.Online;

/// <summary>
/// A season of the food truck race: one round of a tour. Remote configuration defines the tours in
/// "foodtruck_events_config2".
/// </summary>
/// <param name="Id">The tour's ID, followed by the number of the round if there are several.</param>
readonly record struct TruckSeason(string Id, string Tour, Season Season)
{
    /// <param name="NumCycles">The number of rounds.</param>
    /// <param name="DurationSg">Seconds that a round lasts.</param>
    sealed record Row(string TournamentId, DateTimeOffset StartTimeIso, int NumCycles, int DurationSg)
    {
        internal DateTime Begins => StartTimeIso.UtcDateTime;
        internal TimeSpan Round => TimeSpan.FromSeconds(DurationSg);
    }

    internal static TruckSeason Now => At(Clock.UtcNow) ?? throw Request.InvalidRequest("no tour is on its way");

    /// <summary>The previous season, or null if there was none.</summary>
    internal TruckSeason? Previous => At(Season.Begins.AddTicks(-1));

    /// <summary>
    /// Returns the season at a given moment, or null if no tour is on. If there are several tours, the first in the
    /// list counts.
    /// </summary>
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
        // Seasons are numbered consecutively from one tour to the next.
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
