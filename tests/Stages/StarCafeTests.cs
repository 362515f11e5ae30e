using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Tests.Stages;

/// <summary>
/// Cafes that need stars. Some are paid for with stars, and others are sold only to players who have enough.
/// </summary>
public sealed class StarCafeTests
{
    /// <param name="cafes">In how many cafes the player has won all 120 stars.</param>
    static TestGame Open(int cafes)
    {
        var saved = SavedInDiner(12);
        saved.Set("0_dayUsa", 41);
        saved.Set("0__Gems", 50);
        foreach (var cafe in Enum.GetValues<StageId>().Skip(1).Take(cafes))
            saved.Set($"0_stars{cafe}", $"0{string.Concat(Enumerable.Repeat(",3", 40))}");
        var game = new TestGame(saved);
        game.PlayUntil(static () => Scenes.Current.Name == "StageMap");
        DLCManager.instance.list_dlc_stage = [new(StageId.Usa), new(StageId.Vellmar), new(StageId.XMAS24)];
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");
        return game;
    }

    static void Press(TestGame game, string button)
    {
        game.Tap(button);
        game.Play(1);
    }

    [Theory]
    [InlineData(3, false)]
    [InlineData(16, true)]
    public void Lighthouse_can_be_built_only_with_enough_stars(int cafes, bool opens)
    {
        using var game = Open(cafes);
        WorldScrollRect.instance.GoToWorld(1);
        game.Play(3);
        Press(game, opens ? "buy-stars" : "locked");
        Assert.NotEqual(opens, game.Sees("bring 1,600 stars"));
        Assert.Equal(
            opens ? StageStatus.Building : StageStatus.Closed,
            LevelManager.instance.GetStage(StageId.Vellmar)!.GetStatus
        );
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(2, false)]
    [InlineData(3, true)]
    public void Cafe_of_a_past_season_shows_the_stars_that_it_needs_until_the_player_has_them(int cafes, bool isForSale)
    {
        using var game = Open(cafes);
        ScreenStageMap.instance.MapWorld.stage_scroll.GoToStageImmediately(StageId.XMAS24);
        game.Play(1.2f);
        var sign = $"XMAS24/signs/sign/{(isForSale ? "buy" : "locked")}";
        Assert.NotEqual(isForSale, Scenes.Find("XMAS24")!.All<Label>().Any(static label => label.Text == "360"));
        Press(game, sign);
        Assert.Equal(isForSale, Sees<PopupConfirmSpend>());
    }

    [Theory]
    [InlineData(5, false)]
    [InlineData(12, true)]
    public void First_Christmas_cafe_is_for_sale_only_in_its_season(int month, bool isForSale)
    {
        var saved = SavedInDiner(41);
        saved.Set("0__Gems", 50);
        using var game = new TestGame(saved, new(2026, month, 20, 18, 0, 0, TimeSpan.Zero));
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");
        game.Play(1);
        while (game.CanTap("previous"))
            Press(game, "previous");
        Assert.Equal(isForSale, game.CanTap("Xmas"));
        if (!isForSale)
            return;
        Press(game, "Xmas/signs/sign/buy");
        Press(game, "yes");
        Assert.NotEqual(StageStatus.Closed, LevelManager.instance.GetStage(StageId.Xmas)!.GetStatus);
    }
}
