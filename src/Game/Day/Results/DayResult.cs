namespace Kettlorum.Game.Day;

/// <summary>
/// What a won day brings, kept when the bell rings, before anybody applauds. Stars and coins that the player sees after that only show what he has:
/// he may close the game in the middle, and loses nothing.
/// </summary>
sealed class DayResult
{
    internal LevelManager.StageDTO Cafe { get; }
    internal OmniPlayer Player { get; }
    internal int Day { get; }
    internal int Score => Player.MoneyGame;
    internal int Stars { get; }

    /// <summary>Somebody has left in a rage where that costs a star. The last one stays.</summary>
    internal bool HasLostStar { get; }

    /// <summary>The star would be lost, if somebody else had not been served so well.</summary>
    internal bool HasSavedStar { get; }

    /// <summary>Stars that the day had before, and those that goals were already paid for.</summary>
    internal int StarsBefore { get; }

    /// <inheritdoc cref="StarsBefore"/>
    internal int StarsPaid { get; }

    internal bool IsNewScore { get; }

    /// <summary>The score is new, and there was an older one to beat.</summary>
    internal bool IsNewBest { get; }

    internal LevelData.LevelTargetDTO[] Targets { get; }

    /// <summary>What the work pays, whatever goals were reached.</summary>
    internal IReadOnlyList<Prize> Wage { get; }

    /// <summary>The prizes for the goals that were reached for the first time, in their order.</summary>
    internal IReadOnlyList<Prize> Goals { get; }

    /// <summary>All that the day pays: wage, goals and tokens.</summary>
    internal IReadOnlyList<Prize> Prizes => [.. Wage, .. Goals, .. new[] { Tokens, SeasonTokens }.OfType<Prize>()];

    /// <summary>The tokens for the game that is open, when the day has three stars.</summary>
    internal Prize? Tokens { get; }

    /// <summary>The third star was new, or was won again.</summary>
    internal RewardMinigameCD TokensFor =>
        StarsBefore < 3 && StarsPaid < 3 ? RewardMinigameCD.CompleteDay : RewardMinigameCD.CompleteDayAgain;

    /// <summary>What the season pays for the stars, however often they are won. Null when it pays nothing.</summary>
    internal Prize? SeasonTokens { get; }

    /// <summary>How many those are.</summary>
    internal int SeasonTokensCount { get; }

    /// <summary>Keeps the day's result, pays it, opens the next day, and saves all of that at once.</summary>
    internal DayResult(LevelManager.StageDTO cafe, OmniPlayer player)
    {
        Cafe = cafe;
        Player = player;
        Day = cafe.Day;
        var level = cafe.GetLevel(-1) ?? throw new InvalidOperationException($"{cafe.stage_id} has no day {Day}.");
        (Targets, Stars) = (level.GetTargets(), level.ComputeStars(Score));
        var angry = Stars > 1 && CafeTable.IsStrict ? player.GetStat("cust_raged") : 0;
        HasLostStar = angry > player.GetStat("pardons");
        HasSavedStar = angry > 0 && !HasLostStar;
        if (HasLostStar)
            Stars--;
        (StarsBefore, StarsPaid) = (cafe.GetStarsAtLevel(Day), cafe.GetStarsAtLevel_Special(Day));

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
        if (Stars == 3 && RewardModLevels.MayComeOn(cafe, Day))
            Tokens = RewardMinigame.Of(TokensFor, TrackingAnalManager.SOURCE_PLAY_TARGET);
        if (RewardModLevels.MayComeOn(cafe, Day))
            SeasonTokensCount = GlobalEventConfig.TokensForDay(cafe.stage_id, Stars);
        if (SeasonTokensCount > 0)
            SeasonTokens = new PopupClaimCurrencyPrize(
                new(TokenEventManager.EVENT_CURRENCY, SeasonTokensCount, TrackingAnalManager.SOURCE_PLAY_TARGET)
            );
        foreach (var prize in Prizes)
            prize.Give();
        cafe.Day = Day + 1;
        cafe.ComputeHardLevel(Day, player.TimeGame);
        // The player is still in this day until he has seen what it brought.
        cafe.Day = Day;
        SaveManager.instance.Save(saveCloud: true, "day-complete");
    }
}
