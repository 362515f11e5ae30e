namespace Kettlorum.Tests.Round;

/// <summary>
/// A save may come from a damaged disk, from a text editor, or from a later version of the game. It must stay playable.
/// </summary>
public class BadSaveTests
{
    const string AllKeys = "";

    [Theory]
    [InlineData(AllKeys, "coffee")]
    [InlineData(AllKeys, "-1")]
    [InlineData(AllKeys, "2147483647")]
    [InlineData("0_dayUsa", "-7")]
    [InlineData("0_lastStage", "9999")]
    [InlineData("0__Coins", "NaN")]
    [InlineData("0__Gems", "1E+99")]
    [InlineData("0_playing_since_version", "99.0.0")]
    public void Damaged_save_still_leads_to_a_day_that_can_be_played(string key, string value)
    {
        var disk = new Disk();
        using (var game = new TestGame(SavedInDiner(20, disk)))
            game.EnterCafe(StageId.Usa);
        var saved = new Preferences(disk);
        foreach (var name in disk.Written[^1].Keys)
            if (name == key || key == AllKeys && name != "0_gender")
                saved.Set(name, value);
        saved.Set("0_from_next_year", "a treasure");

        using var restarted = new TestGame(saved);
        new ReturningPlayer(restarted, CookSkill.Good).PlayUntil(static () =>
            GenericLogic.Current is { IsRunning: true }
        );
        Assert.True(
            float.IsFinite(
                BalanceManager.instance.GetCurrency(CurrencyId.Coins)
                    + BalanceManager.instance.GetCurrency(CurrencyId.Gems)
            )
        );
        Assert.Empty(restarted.Errors);
        Assert.Equal("a treasure", disk.Written[^1]["0_from_next_year"]);
    }
}
