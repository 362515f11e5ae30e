namespace Kettlorum.Tools;

/// <remarks>Plays duels with everything that the player owns by that day.</remarks>
sealed partial class Career
{
    const int FirstDuelDay = 31;

    internal IEnumerable<Duels.Report> Duel(int duels)
    {
        foreach (var _ in Play([8, 16, 24, FirstDuelDay - 1])) { }
        PrepareDay(FirstDuelDay);
        using var game = new TestGame(save.Preferences, new(2026, 12, 24, 15, 0, 0, TimeSpan.Zero));
        Chance.Seed(playerSeed * 1000);
        game.EnterCafe(cafe);
        BalanceManager.instance.AddCurrency(CurrencyId.Ingredients, duels * 50, TrackingAnalManager.SOURCE_FREE);
        game.PlayUntil(() => !game.CloseUnrequestedPopup() && game.CanTap("duels/duels"), what: "the duel tent");
        game.Tap("duels/duels");
        for (var number = 0; number < duels; number++)
            yield return PlayDuel(game, number);
    }

    Duels.Report PlayDuel(TestGame game, int number)
    {
        game.PlayUntil(static () => TestGame.IsIn("BattleModeBrief"), what: "in the lobby");
        game.PlayUntil(() => !Refuses(game) && game.CanTap("duel/duel"), what: "the way into a duel");
        var errors = game.Errors.Count;
        game.Tap("duel/duel");
        game.PlayUntil(() => Accepts(game) || GenericLogic.Current is DuelLogic { IsRunning: true }, what: "a rival");
        game.PlayUntil(static () => GenericLogic.Current is DuelLogic { IsRunning: true }, what: "a duel");
        var longestIdle = 0f;
        var idleSince = Time.Now;
        new CafePlayer(game, skill, playerSeed * 1000 + number).WorkUntil(() =>
        {
            if (GenericLogic.Current is not { IsRunning: true })
                return true;
            if (!IsRivalIdle())
                idleSince = Time.Now;
            longestIdle = Math.Max(longestIdle, (float)(Time.Now - idleSince));
            return false;
        });
        game.PlayUntil(static () => TestGame.IsIn("BattleModeResults"), what: "the results");
        var rival = OmniPlayerVS.Rival;
        var report = new Duels.Report(
            cafe,
            skill.Name,
            number,
            rival.user_name,
            longestIdle,
            OmniPlayer.Human.MoneyGame,
            rival.MoneyGame,
            rival.loadedMatch is { match_id.Length: > 0 },
            [.. game.Errors.Skip(errors)]
        );
        game.PlayUntil(() => game.CanTap("next"), what: "the end of the results");
        game.Tap("next");
        return report;
    }

    /// <summary>Returns true if the rival stands still although guests are waiting at its desks.</summary>
    static bool IsRivalIdle() =>
        PlayerManager.instance.Player2 is { Move.IsQueued: false } cook
        && cook.omniPlayer == OmniPlayerAI.Rival
        && OmniPlayerAI
            .Rival.GetCustomerPoints()
            .Any(static point => point.Object.Get<SlotDesk>()?.Customer is { IsDestroyed: false, Is_Complete: false });

    /// <summary>
    /// Accepts the rival that is offered, even if it is a recording of the player's own best day. Returns false if
    /// the game does not ask.
    /// </summary>
    static bool Accepts(TestGame game)
    {
        if (!game.CanTap("yes"))
            return false;
        game.Tap("yes");
        return true;
    }

    /// <summary>Declines whatever is offered. Returns false if nothing is.</summary>
    static bool Refuses(TestGame game)
    {
        if (game.CloseUnrequestedPopup())
            return true;
        if (!game.CanTap("no"))
            return false;
        game.Tap("no");
        return true;
    }
}
