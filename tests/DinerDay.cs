using System.Text.Json;

namespace Kettlorum.Tests;

/// <summary>
/// Starts the game for a player who has reached a given day of the diner, and opens that day. Import it with <c>using
/// static</c>.
/// </summary>
static class DinerDay
{
    internal static LevelManager.StageDTO Progress => LevelManager.instance.GetStage(StageId.Usa)!;
    internal static GameLogic Today => (GameLogic)GenericLogic.instance;

    /// <summary>How many baskets a day costs. A new player has 50.</summary>
    internal static int Fee => int.Parse(Tracking.instance.GetRemoteValue("price_play_level"));

    /// <summary>The first ordinary day, without a lesson or a gift, wherever a designer puts those.</summary>
    internal static int Quiet => QuietIn(StageId.Usa);

    internal static int QuietIn(StageId cafe) =>
        Enumerable
            .Range(12, 28)
            .Except(Table("lessons", cafe, "lessons").Select(static lesson => lesson.GetProperty("day").GetInt32()))
            .Except(Gifts(cafe).Select(static gift => gift.Day))
            .First();

    /// <summary>The day on which the player is given a certain dish or machine of the diner.</summary>
    internal static int DayOf(string gift) => Gifts(StageId.Usa).First(one => one.Id == gift).Day;

    static IEnumerable<(int Day, string Id)> Gifts(StageId cafe) =>
        from day in Table("days", cafe, "levels").Index()
        from row in day.Item.EnumerateObject()
        where row.Name.StartsWith("gift_", StringComparison.Ordinal)
        select (day.Index, row.Value.GetString()!);

    static JsonElement.ArrayEnumerator Table(string folder, StageId cafe, string rows) =>
        Content.Read<JsonElement>($"{folder}/{cafe}.json".ToLowerInvariant()).GetProperty(rows).EnumerateArray();

    /// <summary>Leaves only the last seconds of the day. By then, the player has earned the first star.</summary>
    internal static void SkipToTheEvening()
    {
        Today.CollectOther(Progress.GetLevel(-1)!.GetTargets()[0].target_score, OmniPlayer.Human);
        var clock = Today.FindTracker("game-time")!;
        clock.current = clock.target - 10;
    }

    /// <summary>Plays from the start of the game until the diner opens for the day.</summary>
    internal static TestGame Open(int day, Preferences? saved = null)
    {
        var game = new TestGame(saved ?? SavedInDiner(day));
        game.ChooseDay(StageId.Usa, day);
        game.BeginDay();
        return game;
    }
}
