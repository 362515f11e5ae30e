namespace Kettlorum.Game;

/// <summary>Duels, from the tent to the podium.</summary>
sealed class DuelPages : Pages
{
    public DuelPages()
    {
        foreach (var cafe in CafeTable.All) Page($"duel-day-{cafe.Stage}".ToLowerInvariant(), () => Begin(cafe.Stage), play: static game => Play(game, 20));
        Page("duel-day-start", static () => Begin(StageId.Usa), play: static game =>
        {
            game.PlayUntil(static () => TestGame.IsIn("GameAI"), what: "the duel's floor");
            game.Play(1.2f);
        });
        Page("duel-day-last", static () => Begin(StageId.Usa), play: static game =>
        {
            Play(game, 12);
            GenericLogic.instance.AddTrackCurrent("game-time", Duel.DuelSeconds - 21);
            game.Play(1.2f);
        });
    }

    /// <summary>On the way into a duel against a neighbour who is about as good as one can be by then.</summary>
    internal static void Begin(StageId cafe)
    {
        TestCafe.Reach(cafe, 35);
        HudBalanceMesh.instance.Init();
        SpotManager.instance.EvalPreviousGifts();
        ProductManager.instance.EvalPreviousGifts();
        SpotManager.instance.EvalDefaultRecipes();
        Neighbours.Rival = Neighbours.At(cafe)[3];
        ScreenGameLoader.destination = RivalSeat.Take(VS_SaveSystem.MatchDTO.Bot(4), "Matteo") ?? throw new InvalidOperationException("Nobody comes.");
        Scenes.Load("GameLoader");
    }

    static void Play(TestGame game, float seconds)
    {
        game.PlayUntil(static () => TestGame.IsIn("GameAI") && GenericLogic.instance.IsRunning, what: "the duel");
        var waiter = new Waiter(game, CookSkill.Excellent);
        var end = Time.Now + seconds;
        waiter.WorkUntil(() => Time.Now > end);
    }
}
