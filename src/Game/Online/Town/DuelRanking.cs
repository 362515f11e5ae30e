namespace Kettlorum.Game.Online;

/// <summary>
/// The ranking of a cafe's season. The player competes with simulated neighbours, whose points aren't stored but
/// computed from the date.
/// </summary>
static class DuelRanking
{
    /// <summary>The hour of the day, in UTC, at which the simulated neighbours start to fight duels.</summary>
    const double EveningFrom = 15;

    /// <summary>The hour of the day, in UTC, at which the simulated neighbours stop fighting duels.</summary>
    const double EveningTo = 23;

    /// <param name="Look">Returns a serialised <see cref="OutfitsStorage"/>.</param>
    internal sealed record Place(string Name, int Points, int Stars, Func<string> Look, bool IsMe)
    {
        internal Dictionary<string, object?> Write(int rank) =>
            new()
            {
                ["rank"] = rank,
                ["name"] = Name,
                ["score"] = Points,
                ["stars"] = Stars,
                ["datax"] = Look(),
                ["isMe"] = IsMe,
            };
    }

    static DuelTable Rules => DuelTable.Read();

    /// <summary>Returns the ranking, best first. Cooks without points aren't included.</summary>
    /// <param name="player">The player, who is placed before neighbours with equal points.</param>
    internal static List<Place> Of(StageId cafe, Season season, Place player)
    {
        var seasons = season.Number - 1;
        var places = Neighbours
            .DuelingIn(cafe, season.Number)
            .Select(cook => new Place(
                cook.Name,
                PointsOf(cook, cafe, season),
                StarsOf(cook, seasons),
                () => cook.CreateOutfit().Serialize(),
                IsMe: false
            ));
        return
        [
            .. places
                .Prepend(player)
                .Where(static place => place.Points > 0)
                .OrderByDescending(static place => place.Points),
        ];
    }

    /// <summary>Returns how many stars a neighbour has: about as many as a player of the same strength.</summary>
    static int StarsOf(Neighbours.Cook cook, int seasons) => 20 + (int)cook.StrengthAfter(seasons);

    /// <summary>
    /// Returns the points that a simulated neighbour has won so far. Neighbours fight duels until they have the points
    /// that match their strength. The result and the time of each duel are random, but with a fixed seed for each
    /// season. So a neighbour's place changes from day to day, but always ends up matching their strength.
    /// </summary>
    static int PointsOf(Neighbours.Cook cook, StageId cafe, Season season)
    {
        var strength = cook.StrengthAfter(season.Number - 1);
        var targetPoints = Rules.NeighbourPoints * strength * strength;
        var random = new Random((cook.Id * 100 + (int)cafe) * 1000 + season.Number);
        int total = 0,
            won = 0;
        while (true)
        {
            var hasWon = random.NextFloat() < .3f + strength / 200;
            var points = hasWon
                ? Rules.Points.Won
                    + (int)(Rules.Points.ForStrength * strength / 100)
                    + random.Next(Rules.Points.MostForLead + 1)
                : 0;
            var time = season
                .Begins.AddDays(random.Next((int)season.Length.TotalDays))
                .AddHours(random.NextFloat((float)EveningFrom, (float)EveningTo));
            if (total + points / 2 > targetPoints)
                return won;
            total += points;
            if (time <= Clock.UtcNow)
                won += points;
        }
    }
}
