namespace Kettlorum.Tests.Interface;

/// <summary>Enter presses the one thing that glows before the player's eyes. The day that he plays glows, too, a page away.</summary>
public sealed class EnterKeyTests : IDisposable
{
    readonly TestGame game;

    public EnterKeyTests()
    {
        var saved = SavedInDiner(20);
        saved.Set("0__Coins", 50_000);
        game = new(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");
        ScreenStageMap.instance.MapWorld.stage_scroll.GoToWorldImmediately(2);
        game.Play(1);
    }

    public void Dispose()
    {
        game.Dispose();
        Assert.Empty(game.Errors);
    }

    void PressEnter()
    {
        Keys.ReportPress(Key.Enter);
        game.Frame();
        Keys.ReportRelease(Key.Enter);
        game.Play(2);
    }

    [Fact]
    public void It_says_yes_to_the_window_that_asks()
    {
        game.Tap("France");
        game.Play(1);
        PressEnter();
        Assert.Equal(("StageMap", true), (Scenes.Current.Name, Owned(CurrencyId.Coins) < 50_000));
    }

    [Fact]
    public void A_price_that_has_just_come_is_read_first()
    {
        game.Tap("France");
        game.PlayUntil(() => game.CanTap("yes"), what: "the price");
        Keys.ReportPress(Key.Enter);
        game.Frame();
        Keys.ReportRelease(Key.Enter);
        game.Play(.5f);
        Assert.Equal(50_000, Owned(CurrencyId.Coins));
        PressEnter();
        Assert.True(Owned(CurrencyId.Coins) < 50_000);
    }

    [Theory]
    [InlineData(null)]
    [InlineData(PopupId.Settings)]
    [InlineData(PopupId.Billboard)]
    [InlineData(PopupId.ShopPacks)]
    public void It_presses_nothing_on_another_page(PopupId? window)
    {
        if (window is { } id)
            PopupManager.instance.ShowPopup(id);
        game.Play(1);
        PressEnter();
        Assert.Equal("StageMap", Scenes.Current.Name);
    }

    /// <summary>The hand was first: what it has opened is no reason to begin the day behind it.</summary>
    [Fact]
    public void It_presses_nothing_together_with_the_hand()
    {
        ScreenStageMap.instance.MapWorld.stage_scroll.GoToWorldImmediately(0);
        game.Play(1);
        Keys.ReportPress(Key.Enter);
        game.Tap("settings");
        Keys.ReportRelease(Key.Enter);
        game.Play(2);
        Assert.Equal(("StageMap", true), (Scenes.Current.Name, Sees<PopupSettings>()));
        game.Tap("close");
        game.Play(1);
        PressEnter();
        Assert.NotEqual("StageMap", Scenes.Current.Name);
    }
}
