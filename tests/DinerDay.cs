using System.Text.Json;

namespace Kettlorum.Tests;

/// <summary>A player who has come as far as some day of the diner, and opens it there. To be used with <c>using static</c>.</summary>
static class DinerDay
{
    internal static LevelManager.StageDTO Progress => LevelManager.instance.GetStage(StageId.Usa)!;
    internal static GameLogic Today => (GameLogic)GenericLogic.instance;

    /// <summary>A usual day, on which nothing is taught, wherever a designer puts his lessons.</summary>
    internal static int Quiet => QuietIn(StageId.Usa);

    internal static int QuietIn(StageId cafe) => Enumerable.Range(12, 28)
        .Except(Content.Read<JsonElement>($"lessons/{cafe}.json".ToLowerInvariant()).GetProperty("lessons").EnumerateArray().Select(static lesson => lesson.GetProperty("day").GetInt32())).First();

    /// <summary>From the first picture to the open door of the diner.</summary>
    internal static TestGame Open(int day, Preferences? saved = null)
    {
        var game = new TestGame(saved ?? SavedInDiner(day));
        game.ChooseDay(StageId.Usa, day);
        game.BeginDay();
        return game;
    }
}
