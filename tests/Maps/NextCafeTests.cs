namespace Kettlorum.Tests.Maps;

/// <summary>Players who can afford the next cafe are told so, wherever it is on the map.</summary>
public sealed class NextCafeTests : IDisposable
{
    readonly TestGame game;

    public NextCafeTests()
    {
        var saved = SavedInDiner(20);
        saved.Set("0_last_unlockBrazil", -2);
        saved.Set("0__Coins", 11_663);
        saved.Set("0__Gems", 60); // Enough for any seasonal cafe, but none of those counts as the next one.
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
        Scenes.Find(arrow)!.All<Label>().Any(static label => label.IsAwake && label.Text == "!");

    static StageScrollRect Pager => ScreenStageMap.instance.MapWorld.stage_scroll;

    /// <summary>Japan is two pages to the right. It's cheaper than France, which the player can also afford.</summary>
    [Fact]
    public void Arrows_lead_to_the_page_of_an_affordable_cafe_where_its_price_is_highlighted()
    {
        BalanceManager.instance.AddCurrency(CurrencyId.Coins, 10_000, "test");
        for (var page = 1; page <= 4; page++)
        {
            Pager.GoToWorldImmediately(page);
            game.Play(1.1f);
            Assert.Equal((page, page < 3, page > 3), (page, IsMarked("next"), IsMarked("previous")));
        }
        Assert.Contains(
            Scenes.Find("Japan")!.All<NineSprite>(),
            static sprite => sprite.Picture.Name.EndsWith("button-yellow", StringComparison.Ordinal)
        );
    }

    /// <summary>
    /// A finished cafe is the first thing that players want to see the next day. They must find it without searching,
    /// and also the day that they play until then.
    /// </summary>
    [Fact]
    public void Finished_cafe_is_marked_on_other_pages_and_the_play_button_stays_at_the_current_cafe()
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
    public void Clicking_a_closed_cafe_asks_whether_to_pay_its_price()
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
