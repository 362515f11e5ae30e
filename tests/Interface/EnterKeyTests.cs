namespace Kettlorum.Tests.Interface;

/// <summary>
/// Enter clicks the glowing button that the player can see. The button of the current day glows, too, but it's on
/// another page of the map.
/// </summary>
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
    public void Enter_confirms_the_question_of_an_open_popup()
    {
        game.Tap("France");
        game.Play(1);
        PressEnter();
        Assert.Equal(("StageMap", true), (Scenes.Current.Name, Owned(CurrencyId.Coins) < 50_000));
    }

    [Fact]
    public void Enter_does_not_confirm_a_price_that_has_only_just_appeared()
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
    public void Enter_clicks_nothing_on_a_page_that_is_not_visible(PopupId? window)
    {
        if (window is { } id)
            PopupManager.instance.ShowPopup(id);
        game.Play(1);
        PressEnter();
        Assert.Equal("StageMap", Scenes.Current.Name);
    }

    /// <summary>The pointer has opened a popup. In the same frame, Enter must not start the day behind it.</summary>
    [Fact]
    public void Enter_clicks_nothing_in_the_same_frame_as_the_pointer()
    {
        ScreenStageMap.instance.MapWorld.stage_scroll.GoToWorldImmediately(0);
        game.Play(1);
        Keys.ReportPress(Key.Enter);
        game.Tap("settings");
        Keys.ReportRelease(Key.Enter);
        game.Play(2);
        Assert.Equal(("StageMap", true), (Scenes.Current.Name, Sees<PopupSettings>()));
        game.Tap("close");
        game.Play(.6f);
        PressEnter(); // The player confirms the click.
        Assert.Equal("StageMap", Scenes.Current.Name);
        PressEnter();
        Assert.NotEqual("StageMap", Scenes.Current.Name);
    }
}
