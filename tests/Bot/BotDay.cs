namespace Kettlorum.Tests.Bot;

/// <summary>A cafe in which a bot plays alone. Import it with <c>using static</c>.</summary>
static class BotDay
{
    internal static OmniPlayerAI_Endless TheBot => OmniPlayerAI_Endless.Current;
    internal static Player Cook => PlayerManager.instance.Player1!;
    internal static int Held => Cook.Carry.Count;
    internal static bool IsOver => TheBot.money_at_time_limit >= 0;

    /// <summary>Plays from the level map until the cafe opens.</summary>
    /// <param name="prepare">Called before the bot starts.</param>
    internal static TestGame Open(int day, AiDifficulty skill, StageId cafe = StageId.Usa, Action? prepare = null)
    {
        var game = new TestGame(begin: () =>
        {
            TestCafe.StartAtDay(cafe, day);
            Scenes.Load("LevelMap");
        });
        game.Play(.5f);
        TheBot.difficulty = skill;
        prepare?.Invoke();
        ScreenGameLoader.Enter(ScreenGameLoader.Destination.AI_Endless);
        AwaitDay(game);
        return game;
    }

    internal static void AwaitDay(TestGame game) =>
        game.PlayUntil(
            static () => TestGame.IsIn("GameAI_Endless") && GenericLogic.instance.IsRunning && !IsOver,
            what: "a bot at work"
        );
}
