namespace Kettlorum.Game.Online;

/// <summary>Who has won how much in a season of a cafe. What neighbours have won nobody writes down: it follows from the day.</summary>
static class DuelRanking
{
    /// <summary>The hours of the day (UTC) between which the town has time for a duel.</summary>
    const double EveningFrom = 15;
    const double EveningTo = 23;

    /// <param name="Look">An <see cref="OutfitsStorage"/>.</param>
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

    /// <summary>The best first. Whoever has won nothing yet is not in it.</summary>
    /// <param name="player">With as many points as a neighbour, he stands before him.</param>
    internal static List<Place> Of(StageId cafe, Season season, Place player)
    {
        var seasons = season.Number - 1;
        var places = Neighbours
            .DuelingIn(cafe, season.Number)
            .Select(cook => new Place(
                cook.Name,
                PointsOf(cook, cafe, season),
                StarsOf(cook, seasons),
                () => cook.Wear().Serialize(),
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

    /// <summary>About as many as a player has who is as good.</summary>
    static int StarsOf(Neighbours.Cook cook, int seasons) => 20 + (int)cook.StrengthAfter(seasons);

    /// <summary>
    /// He duels until he has what his strength is worth. How each duel ends, and on which evening it is, is drawn once for the season: so he rises
    /// and falls from day to day, and yet ends where he belongs.
    /// </summary>
    static int PointsOf(Neighbours.Cook cook, StageId cafe, Season season)
    {
        var strength = cook.StrengthAfter(season.Number - 1);
        var worth = Rules.NeighbourPoints * strength * strength;
        var luck = new Random((cook.Id * 100 + (int)cafe) * 1000 + season.Number);
        int all = 0,
            won = 0;
        while (true)
        {
            var hasWon = luck.NextFloat() < .3f + strength / 200;
            var points = hasWon
                ? Rules.Points.Won
                    + (int)(Rules.Points.ForStrength * strength / 100)
                    + luck.Next(Rules.Points.MostForLead + 1)
                : 0;
            var when = season
                .Begins.AddDays(luck.Next((int)season.Length.TotalDays))
                .AddHours(luck.NextFloat((float)EveningFrom, (float)EveningTo));
            if (all + points / 2 > worth)
                return won;
            all += points;
            if (when <= Clock.UtcNow)
                won += points;
        }
    }
}
