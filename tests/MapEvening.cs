namespace Kettlorum.Tests;

/// <summary>A player who has come some way looks at the map of cafes.</summary>
public abstract class MapEvening : IDisposable
{
    internal readonly Disk Disk = new();
    protected readonly TestGame game;

    /// <param name="isGreeted">He has had today's prize.</param>
    /// <param name="hasMetSeason">The season that is on has introduced itself on an earlier evening.</param>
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
