namespace Kettlorum.Game.Day;

/// <summary>
/// The result of a won day, and everything that it pays. <see cref="PayAndSave"/> is called as soon as the day ends,
/// before the celebration. Whatever is shown later is already the player's, so they lose nothing by closing the game.
/// </summary>
sealed class DayResult
{
    internal LevelManager.StageDTO Cafe { get; }
    internal OmniPlayer Player { get; }
    internal int Day { get; }
    internal int Score => Player.MoneyGame;
    internal int Stars { get; }

    /// <summary>True if a guest left in a rage on a day where that costs a star. The last star can't be lost.</summary>
    internal bool HasLostStar { get; }

    /// <summary>
    /// True if an angry guest would have cost a star, but the player made up for it by serving enough of a particular
    /// dish.
    /// </summary>
    internal bool HasSavedStar { get; }

    /// <summary>The number of stars that the player already had for this day.</summary>
    internal int StarsBefore { get; }

    /// <summary>The number of stars whose prizes have already been paid.</summary>
    internal int StarsPaid { get; }

    internal bool IsNewScore { get; }

    /// <summary>True if the score is a new record, and there was an older one to beat.</summary>
    internal bool IsNewBest { get; }

    internal LevelData.LevelTargetDTO[] Targets { get; }

    /// <summary>The pay for the work, which doesn't depend on the targets that were reached.</summary>
    internal IReadOnlyList<Prize> Wage { get; }

    /// <summary>The prizes for the targets that were reached for the first time, in order.</summary>
    internal IReadOnlyList<Prize> Goals { get; }

    /// <summary>Everything that the day pays: the wage, the prizes for targets, the tokens and the hearts.</summary>
    internal IReadOnlyList<Prize> Prizes =>
        [.. Wage, .. Goals, .. new[] { Tokens, SeasonTokens, Hearts }.OfType<Prize>()];

    /// <summary>
    /// The tokens for the mini-game that is currently open. Null if the day was won with fewer than three stars.
    /// </summary>
    internal Prize? Tokens { get; }

    /// <summary>
    /// Says whether the third star was won for the first time or again, which earns a different number of tokens.
    /// </summary>
    internal RewardMinigameCD TokensFor =>
        StarsBefore < 3 && StarsPaid < 3 ? RewardMinigameCD.CompleteDay : RewardMinigameCD.CompleteDayAgain;

    /// <summary>
    /// The tokens that the season pays for the stars, even if the player had already won these stars before. Null if it
    /// pays nothing.
    /// </summary>
    internal Prize? SeasonTokens { get; }

    /// <summary>The number of <see cref="SeasonTokens"/>.</summary>
    internal int SeasonTokensCount { get; }

    /// <summary>Hearts for the food truck. Null if the truck is locked or no tour is on.</summary>
    internal Prize? Hearts { get; }

    /// <summary>
    /// Determines the result of the day, pays it, unlocks the next day, and saves all of this together.
    /// </summary>
    internal static DayResult PayAndSave(LevelManager.StageDTO cafe, OmniPlayer player) => new(cafe, player);

    DayResult(LevelManager.StageDTO cafe, OmniPlayer player)
    {
        Cafe = cafe;
        Player = player;
        Day = cafe.Day;
        var level = cafe.GetLevel(-1) ?? throw new InvalidOperationException($"{cafe.stage_id} has no day {Day}.");
        Targets = level.GetTargets();
        Stars = level.ComputeStars(Score);
        var angry = Stars > 1 && CafeTable.IsStrict ? player.GetStat("cust_raged") : 0;
        HasLostStar = angry > player.GetStat("pardons");
        HasSavedStar = angry > 0 && !HasLostStar;
        if (HasLostStar)
            Stars--;
        StarsBefore = cafe.GetStarsAtLevel(Day);
        StarsPaid = cafe.GetStarsAtLevel_Special(Day);

        var best = cafe.GetScoreAtLevel(Day);
        IsNewScore = cafe.SetScoreAtLevel(Day, Score);
        IsNewBest = IsNewScore && best > 0;
        cafe.SetStarsAtLevel(Day, Stars);
        Wage = [.. DayKind.Today.Wage(player).SelectMany(static sum => Prize.Of(sum))];
        Goals =
        [
            .. Targets[..Stars]
                .Skip(StarsPaid)
                .Select(static goal => new PopupClaimCurrencyPrize(
                    new(goal.reward_id, goal.reward_value, TrackingAnalManager.SOURCE_PLAY_TARGET)
                )),
        ];
        if (Stars == 3 && RewardModLevels.IsPossibleOn(cafe, Day))
            Tokens = RewardMinigame.Of(TokensFor, TrackingAnalManager.SOURCE_PLAY_TARGET);
        if (RewardModLevels.IsPossibleOn(cafe, Day))
            SeasonTokensCount = GlobalEventConfig.TokensForDay(cafe.stage_id, Stars);
        if (SeasonTokensCount > 0)
            SeasonTokens = new PopupClaimCurrencyPrize(
                new(TokenEventManager.EVENT_CURRENCY, SeasonTokensCount, TrackingAnalManager.SOURCE_PLAY_TARGET)
            );
        // Unlocking the next day reports what was earned up to now, so the prizes have to come first.
        foreach (var prize in Prizes)
            prize.TryGive();
        // Only unlock the next day. The player stays in the current one until they have seen its result.
        cafe.UnlockDay(Day + 1);
        Hearts = TruckHearts.Of(RewardMinigameCD.CompleteDay); // The day that opens the truck already earns some.
        Hearts?.TryGive();
        cafe.ComputeHardLevel(Day, player.TimeGame);
        SaveManager.instance.Save(saveCloud: true, "day-complete");
    }
}
