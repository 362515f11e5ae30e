using System.Text.Json;

namespace Kettlorum.Tests;

/// <summary>A player who has come as far as some day of the diner, and opens it there. To be used with <c>using static</c>.</summary>
static class DinerDay
{
    internal static LevelManager.StageDTO Progress => LevelManager.instance.GetStage(StageId.Usa)!;
    internal static GameLogic Today => (GameLogic)GenericLogic.instance;

    /// <summary>Baskets that a day costs. A new player has 50.</summary>
    internal static int Fee => int.Parse(Tracking.instance.GetRemoteValue("price_play_level"));

    /// <summary>A usual day, on which nothing is taught or given, wherever a designer puts his lessons and gifts.</summary>
    internal static int Quiet => QuietIn(StageId.Usa);

    internal static int QuietIn(StageId cafe) =>
        Enumerable
            .Range(12, 28)
            .Except(Table("lessons", cafe, "lessons").Select(static lesson => lesson.GetProperty("day").GetInt32()))
            .Except(Gifts(cafe).Select(static gift => gift.Day))
            .First();

    /// <summary>The day on which the player gets a dish or a machine of the diner.</summary>
    internal static int DayOf(string gift) => Gifts(StageId.Usa).First(one => one.Id == gift).Day;

    static IEnumerable<(int Day, string Id)> Gifts(StageId cafe) =>
        from day in Table("days", cafe, "levels").Index()
        from row in day.Item.EnumerateObject()
        where row.Name.StartsWith("gift_", StringComparison.Ordinal)
        select (day.Index, row.Value.GetString()!);

    static JsonElement.ArrayEnumerator Table(string folder, StageId cafe, string rows) =>
        Content.Read<JsonElement>($"{folder}/{cafe}.json".ToLowerInvariant()).GetProperty(rows).EnumerateArray();

    /// <summary>Plays from the first picture to the open door of the diner.</summary>
    internal static TestGame Open(int day, Preferences? saved = null)
    {
        var game = new TestGame(saved ?? SavedInDiner(day));
        game.ChooseDay(StageId.Usa, day);
        game.BeginDay();
        return game;
    }
}
