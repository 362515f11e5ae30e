// Plays the token games of the stall, thousands of rounds without a window, and tells whether they are fair: what a token brings, how long the way to
// the last prize is, and whether the player ever stands before a game in which nothing can be done.
//   dotnet run -c Release --project tools/Fairness [rounds] [game...]

using System.Globalization;
using Kettlorum.Fairness;

if (args is [Table.Command])
{
    Table.SitDown();
    return 0;
}
var rounds = args.Select(static arg => int.TryParse(arg, CultureInfo.InvariantCulture, out var count) ? count : 0)
    .Append(0)
    .Max()
    is > 0
        and var wanted
    ? wanted
    : 10_000;
var games = Table.Games.Where(game => args.Contains(game.Key) || !args.Any(Table.Games.ContainsKey));

// A game that is unfair is a fault, as any other.
return games.Aggregate(true, (isFair, game) => game.Value.Report(Table.Play(game.Key, rounds), rounds) && isFair)
    ? 0
    : 1;
