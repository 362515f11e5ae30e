namespace Kettlorum.Game;

/// <summary>
/// What a won day brings, stored before the player sees any of it. Stars and coins that he sees after that only show what he has: he may
/// close the window in the middle, and loses nothing.
/// </summary>
sealed class DayResult
{
    /// <summary>Tells the wallet's books where it comes from.</summary>
    const string Source = TrackingAnalManager.SOURCE_PLAY_SCORE;

    readonly List<BalanceManager.CurrencySTO> unseen = [];

    internal LevelManager.StageDTO Cafe { get; }
    internal OmniPlayer Player { get; }
    internal int Day { get; }
    internal int Score => Player.MoneyGame;
    internal int Stars { get; }

    /// <summary>Stars that the day had before, and those that goals were already paid for.</summary>
    internal int StarsBefore { get; }

    /// <inheritdoc cref="StarsBefore"/>
    internal int StarsPaid { get; }

    internal bool IsNewScore { get; }
    internal LevelData.LevelTargetDTO[] Targets { get; }

    /// <summary>Keeps the day's result, pays it, leads the player to the next day, and saves all of that at once.</summary>
    internal DayResult(LevelManager.StageDTO cafe, OmniPlayer player)
    {
        (Cafe, Player, Day) = (cafe, player, cafe.Day);
        var level = cafe.GetLevel(-1) ?? throw new InvalidOperationException($"{cafe.stage_id} has no day {Day}.");
        (Targets, Stars) = (level.GetTargets(), level.ComputeStars(Score));
        (StarsBefore, StarsPaid) = (cafe.GetStarsAtLevel(Day), cafe.GetStarsAtLevel_Special(Day));

        IsNewScore = cafe.SetScoreAtLevel(Day, Score);
        cafe.SetStarsAtLevel(Day, Stars);
        foreach (var wage in DayKind.Today.Wage(player)) Pay(wage.currency_id, wage.value);
        for (var i = StarsPaid; i < Stars; i++) Pay(Targets[i].reward_id, Targets[i].reward_value);
        cafe.Day = Day + 1;
        cafe.ComputeHardLevel(Day, player.TimeGame);
        SaveManager.instance.Save(saveCloud: true, "day-complete");
    }

    void Pay(CurrencyId currency, float value)
    {
        if (value == 0) return;
        BalanceManager.instance.AddCurrency(currency, value, Source, update: false);
        unseen.Add(new(currency, value));
    }

    /// <summary>The player sees an amount fly to his purse.</summary>
    internal void Show(CurrencyId currency, float value, Vector2 from)
    {
        if (unseen.Remove(new(currency, value))) ParticleRewardManager.instance.Emit(currency, value, from, Source, pay: false);
    }

    /// <summary>The purse shows all that is in it, whatever was still to fly there.</summary>
    internal void ShowRest()
    {
        foreach (var reward in unseen) BalanceManager.instance.UpdateCurrency(reward.currency_id);
        unseen.Clear();
    }
}
