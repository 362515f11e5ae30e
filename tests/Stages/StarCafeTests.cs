using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Tests.Stages;

/// <summary>
/// Cafes that need stars. Some are paid for with stars, and others are sold only to players who have enough.
/// </summary>
public sealed class StarCafeTests
{
    /// <summary>
    /// Writes the save of a player who has won this many stars: all 120 of the first cafe, then those of the next.
    /// </summary>
    internal static void WinStars(Preferences saved, int stars)
    {
        foreach (var (i, cafe) in CafeList.All.Take(stars / 120 + 1).Index())
        {
            var days = Enumerable.Range(0, 40).Select(day => Math.Clamp(stars - 120 * i - 3 * day, 0, 3));
            saved.Set($"0_stars{cafe}", string.Join(',', days.Prepend(0)));
        }
    }

    static TestGame Open(int stars)
    {
        var saved = SavedInDiner(12);
        saved.Set("0_dayUsa", 41);
        saved.Set("0__Gems", 50);
        WinStars(saved, stars);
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
    [InlineData(1599, false)]
    [InlineData(1600, true)]
    public void Lighthouse_can_be_built_only_with_enough_stars(int stars, bool opens)
    {
        using var game = Open(stars);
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

    [Fact]
    public void Lighthouse_opens_at_once_with_the_vip_pass()
    {
        using var game = Open(1600);
        VipPassManager.instance.last_show = TimeUtils.GetTimerEpoch();
        WorldScrollRect.instance.GoToWorld(1);
        game.Play(3);
        game.Tap("buy-stars");
        game.Play(.1f);
        Assert.Equal(
            (StageStatus.Opening, true),
            (LevelManager.instance.GetStage(StageId.Vellmar)!.GetStatus, SoundManager.instance.IsPlayingFx("ui-buy"))
        );
    }

    [Theory]
    [InlineData(359, false)]
    [InlineData(360, true)]
    public void Cafe_of_a_past_season_shows_the_stars_that_it_needs_until_the_player_has_them(int stars, bool isForSale)
    {
        using var game = Open(stars);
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
