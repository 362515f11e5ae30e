namespace Kettlorum.Tests.Shop;

/// <summary>Everything with a time limit shows its end where the player decides about it.</summary>
public class TimeLimitTests : MapEvening
{
    [Fact]
    public void Season_popup_shows_when_the_season_ends()
    {
        PopupManager.instance.ShowPopup(PopupId.GlobalEventWelcome);
        game.Play(1);
        Assert.True(game.Sees($"{new Words("xmas20_event_end")} <color=yellow>27d"));
    }

    [Fact]
    public void Countdown_of_the_capsules_fits_between_their_button_and_the_hint()
    {
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            static popup => popup!.GetInChildren<ShopWindow>()!.default_category = ShopWindow.ShopCategoryId.Dance
        );
        game.Play(2);
        var capsules = ButtonGacha.instance!.Object;
        var button = capsules.Find("child/gacha")!.Bounds;
        var countdown = capsules.Find("child/countdown")!.Bounds;
        var page = PopupManager.instance.GetShowPopup<PopupShop>()!.Object;
        var hint = page.All<Label>()
            .Single(static label => label.Text == $"{new Words("dance_hint")}")
            .Object.WorldPosition.X;
        Assert.True(
            button.High.X <= countdown.Low.X + 1,
            $"The button ends at {button.High.X}, and the clock begins at {countdown.Low.X}."
        );
        Assert.True(countdown.High.X < hint, $"The clock ends at {countdown.High.X}, and the hint begins at {hint}.");
    }

    [Fact]
    public void Countdown_of_the_capsules_goes_on_after_a_visit_to_another_page()
    {
        PopupManager.instance.ShowPopup(
            PopupId.Shop,
            static popup => popup!.GetInChildren<ShopWindow>()!.default_category = ShopWindow.ShopCategoryId.Dance
        );
        game.Play(2);
        game.Tap("Skills");
        game.Tap("Outfits");
        var countdown = ButtonGacha.instance!.Object.Find("child/countdown")!.GetInChildren<Label>()!;
        var before = countdown.Text;
        game.Calendar.Advance(TimeSpan.FromHours(2));
        game.Play(1.1f);
        Assert.NotEqual(before, countdown.Text);
    }
}
