namespace Kettlorum.Game.Online;

/// <summary>
/// How a duel has ended: who has won, what he gets for it, and what is given back. Decided and kept once, when the bell rings or one of the two
/// goes, before anybody applauds. What the player sees after that only shows what he has: he may close the game at once, and loses nothing.
/// </summary>
sealed class DuelOutcome
{
    const string Tag = "bm";

    /// <param name="Prize">The player has it already.</param>
    /// <param name="Icon">What it is.</param>
    /// <param name="Text">How much of it.</param>
    internal sealed record Won(Prize Prize, string Icon, string Text);

    static readonly PerGame<DuelOutcome?> latest = new(static () => null);

    /// <summary>The outcome of the duel that ended last.</summary>
    internal static DuelOutcome? Latest => latest.Value;

    /// <summary>What each has earned. Who gives up has nothing.</summary>
    internal int Own { get; }

    /// <inheritdoc cref="Own"/>
    internal int Rivals { get; }

    internal bool IsWon => HasWon(Own, Rivals);

    /// <summary>Nothing for whoever has lost.</summary>
    internal IReadOnlyList<Won> Prizes { get; }

    /// <summary>Whether the player has won. As much as the rival is enough, but nothing is not.</summary>
    internal static bool HasWon(int own, int rivals) => own > 0 && own >= rivals;

    /// <summary>Counts the duel, pays it, and saves all of that at once.</summary>
    internal static void Keep(GameLogicPlayer own, GameLogicPlayer rival) =>
        latest.Value = new(own.omniPlayer, own.MoneyGame, rival.MoneyGame);

    DuelOutcome(OmniPlayer player, int own, int rivals)
    {
        Own = own;
        Rivals = rivals;
        player.GameResult(OmniPlayerVS.Usual, LevelManager.instance.Stage, own, rivals);
        Prizes =
            !IsWon ? []
            : VS_SaveSystem.MatchEndedByFault ? [.. Refund(), .. SeasonTokens()]
            : [.. Sum(VS_SaveSystem.instance.DuelPrize_Static), .. SeasonTokens(), .. GameTokens()];
        foreach (var won in Prizes)
            won.Prize.Give();
        MissionTrackerInGame.Report();
        SaveManager.instance.Save(saveCloud: true, "duel");
    }

    /// <summary>A rival who was gone is no rival: then the player has his fee back.</summary>
    static IEnumerable<Won> Refund()
    {
        if (Tracking.instance.GetRemoteValue("bm_refund_on_fault") != "1")
            return [];
        var fee = VS_SaveSystem.instance.DuelFee;
        var wasFree = DayFee.IsFree(fee.currency_id);
        // Else he would find it once more in the lobby.
        DayFee.Spend();
        return wasFree ? [] : Sum(fee);
    }

    static IEnumerable<Won> Sum(CurrencySTO sum) =>
        Prize
            .Of(sum with { tag = Tag })
            .Select(prize => new Won(prize, CurrencyIcons.Of(sum.currency_id), $"+{Numbers.Say(sum.value)}"));

    /// <summary>The season's tokens, while one is on.</summary>
    static IEnumerable<Won> SeasonTokens()
    {
        var tokens = GlobalEventConfig.TokensForDuel;
        return Prize
            .Of(new(TokenEventManager.EVENT_CURRENCY, tokens, Tag))
            .Select(prize => new Won(
                prize,
                CurrencyIcons.Of(TokenEventManager.EVENT_CURRENCY),
                $"+{Numbers.Say(GlobalEventConfig.Doubled(tokens))}"
            ));
    }

    /// <summary>The tokens for the game that is open.</summary>
    static IEnumerable<Won> GameTokens() =>
        RewardMinigame.Of(RewardMinigameCD.PVP, Tag) is not { } tokens
            ? []
            :
            [
                new(
                    tokens,
                    CurrencyIcons.Of(MiniGameManager.instance.GetMiniGame()!.currency_miniGame),
                    $"+{GameConfigMinigames.GetRewardCompleteLevelMerge(RewardMinigameCD.PVP)}"
                ),
            ];
}
