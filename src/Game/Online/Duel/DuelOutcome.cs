namespace Kettlorum.Game.Online;

/// <summary>
/// How a duel ended: who has won, what they get, and what is refunded. This is decided and saved once, when time runs
/// out or one of the two players leaves. The player owns the prizes before they are shown, so closing the game loses
/// nothing.
/// </summary>
sealed class DuelOutcome
{
    const string Tag = "bm";

    /// <param name="Prize">The prize, which has already been given to the player.</param>
    /// <param name="Icon">The icon's name.</param>
    /// <param name="Text">The amount, as shown to the player.</param>
    internal sealed record WonPrize(Prize Prize, string Icon, string Text);

    static readonly PerGame<DuelOutcome?> latest = new(static () => null);

    /// <summary>The outcome of the last duel, or null if there was none.</summary>
    internal static DuelOutcome? Latest => latest.Value;

    /// <summary>The player's earnings, or 0 if the player gave up.</summary>
    internal int Own { get; }

    /// <summary>The rival's earnings, or 0 if the rival gave up.</summary>
    internal int RivalScore { get; }

    internal bool IsWon => HasWon(Own, RivalScore);

    /// <summary>What the player gets. Empty if they lost.</summary>
    internal IReadOnlyList<WonPrize> Prizes { get; }

    /// <summary>Hearts for the food truck, which the player already has. Null if there are none.</summary>
    internal Prize? Hearts { get; }

    /// <summary>
    /// Returns true if the player has won: they must have earned something, and at least as much as the rival.
    /// </summary>
    internal static bool HasWon(int ownScore, int rivalScore) => ownScore > 0 && ownScore >= rivalScore;

    /// <summary>Counts the duel, pays the prizes, and saves both atomically.</summary>
    internal static void PayAndSave(GameLogicPlayer own, GameLogicPlayer rival) =>
        latest.Value = new(own.omniPlayer, own.MoneyGame, rival.MoneyGame);

    DuelOutcome(OmniPlayer player, int ownScore, int rivalScore)
    {
        Own = ownScore;
        RivalScore = rivalScore;
        player.GameResult(OmniPlayerVS.Rival, LevelManager.instance.Stage, ownScore, rivalScore);
        Prizes =
            !IsWon ? []
            : VS_SaveSystem.MatchEndedByFault ? [.. Refund(), .. SeasonTokens()]
            : [.. ToWonPrizes(VS_SaveSystem.instance.DuelPrize_Static), .. SeasonTokens(), .. GameTokens()];
        foreach (var won in Prizes)
            won.Prize.TryGive();
        Hearts = IsWon && !VS_SaveSystem.MatchEndedByFault ? TruckHearts.Of(RewardMinigameCD.PVP) : null;
        Hearts?.TryGive();
        MissionTrackerInGame.Report();
        SaveManager.instance.Save(saveCloud: true, "duel");
    }

    /// <summary>Refunds the fee if the rival left early, because the player had nobody to compete with.</summary>
    static IEnumerable<WonPrize> Refund()
    {
        if (Tracking.instance.GetRemoteValue("bm_refund_on_fault") != "1")
            return [];
        var fee = VS_SaveSystem.instance.DuelFee;
        var wasFree = DayFee.IsFree(fee.currency_id);
        // Otherwise the lobby would refund the fee a second time.
        DayFee.MarkSpent();
        return wasFree ? [] : ToWonPrizes(fee);
    }

    static IEnumerable<WonPrize> ToWonPrizes(CurrencySTO amount) =>
        Prize
            .Of(amount with { tag = Tag })
            .Select(prize => new WonPrize(
                prize,
                CurrencyIcons.Of(amount.currency_id),
                $"+{Numbers.Format(amount.value)}"
            ));

    /// <summary>The tokens of the current season that the player gets for the win. None between seasons.</summary>
    static IEnumerable<WonPrize> SeasonTokens()
    {
        var tokens = GlobalEventConfig.TokensForDuel;
        return Prize
            .Of(new(TokenEventManager.EVENT_CURRENCY, tokens, Tag))
            .Select(prize => new WonPrize(
                prize,
                CurrencyIcons.Of(TokenEventManager.EVENT_CURRENCY),
                $"+{Numbers.Format(GlobalEventConfig.Doubled(tokens))}"
            ));
    }

    /// <summary>Tokens for the minigame that is currently open, if there is one.</summary>
    static IEnumerable<WonPrize> GameTokens() =>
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
