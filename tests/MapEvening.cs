namespace Kettlorum.Tests;

/// <summary>A player who has reached day 20 of the diner is on the map of cafes.</summary>
public abstract class MapEvening : IDisposable
{
    internal readonly Disk Disk = new();
    protected readonly TestGame game;

    /// <param name="isGreeted">If true, the player has already had today's prize.</param>
    /// <param name="hasMetSeason">If true, the current season introduced itself in an earlier session.</param>
    protected MapEvening(bool isGreeted = true, bool hasMetSeason = true)
    {
        var saved = SavedInDiner(20, Disk);
        if (!isGreeted)
            saved.Delete("0_dailyb_last_next_check");
        if (!hasMetSeason)
            saved.Set("0_save_last_event", "");
        game = new(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
    }

    protected static float Shown(CurrencyId id) => BalanceManager.instance.FindCurrency(id)!.VisualValue;

    public virtual void Dispose()
    {
        game.Dispose();
        Assert.Empty(game.Errors);
    }
}
