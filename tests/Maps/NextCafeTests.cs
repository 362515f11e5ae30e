namespace Kettlorum.Tests.Maps;

/// <summary>Whoever has saved up for his next cafe hears of it, wherever it stands.</summary>
public sealed class NextCafeTests : IDisposable
{
    readonly TestGame game;

    public NextCafeTests()
    {
        var saved = SavedInDiner(20);
        saved.Set("0_last_unlockBrazil", -2);
        saved.Set("0__Coins", 11_663);
        saved.Set("0__Gems", 60); // Enough for any of the seasons' cafes, which are nobody's next.
        game = new(saved);
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map");
        game.Play(2);
    }

    public void Dispose()
    {
        game.Dispose();
        Assert.Empty(game.Errors);
    }

    static bool IsMarked(string arrow) =>
        Scenes.Find(arrow)!.All<Label>().Any(static sign => sign.IsAwake && sign.Text == "!");

    static StageScrollRect Pager => ScreenStageMap.instance.MapWorld.stage_scroll;

    /// <summary>Japan lies two pages to the right.</summary>
    [Fact]
    public void Arrows_lead_to_its_page_and_there_its_price_calls()
    {
        for (var page = 1; page <= 4; page++)
        {
            Pager.GoToWorldImmediately(page);
            game.Play(1.1f);
            Assert.Equal((page, page < 3, page > 3), (page, IsMarked("next"), IsMarked("previous")));
        }
        Assert.Contains(
            Scenes.Find("Japan")!.All<NineSprite>(),
            static plate => plate.Picture.Name.EndsWith("button-yellow", StringComparison.Ordinal)
        );
    }

    /// <summary>What waits there is the first thing he wants to see tomorrow, and nobody is to search for it, nor for the day that he plays until then.</summary>
    [Fact]
    public void A_cafe_that_is_ready_calls_over_the_pages_and_leaves_the_green_button_where_he_plays()
    {
        LevelManager.instance.GetStage(StageId.Japan)!.Accelerate();
        game.Play(3);
        Assert.True(IsMarked("next") && game.CanTap("Usa/signs/sign/enter"));

        Pager.GoToWorldImmediately(3);
        game.Play(1.1f);
        game.Tap("Japan/signs/sign/open");
        game.Play(3);
        Assert.True(!IsMarked("next") && !IsMarked("previous") && game.CanTap("Japan/signs/sign/enter"));
    }

    [Fact]
    public void A_press_on_the_house_asks_for_its_price()
    {
        Pager.GoToWorldImmediately(3);
        game.Play(1);
        game.Tap("Japan");
        game.Play(1);
        Assert.True(Sees<PopupConfirmSpend>() && game.Sees("10,000"));
        game.Tap("yes");
        game.Play(1);
        Assert.Equal(1663, Owned(CurrencyId.Coins));
    }
}
