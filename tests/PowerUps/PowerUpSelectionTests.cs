namespace Kettlorum.Tests.PowerUps;

/// <summary>The power-ups for a day, chosen in the day's brief. The cafe is the lighthouse.</summary>
public class PowerUpSelectionTests
{
    static PowerUpManager Powers => PowerUpManager.instance;
    static PowerUpSelectionMenu Menu => PowerUpSelectionMenu.instance;

    static TestGame OpenBrief(int gems)
    {
        var game = new TestGame(begin: static () =>
        {
            TestCafe.StartAtDay(StageId.Vellmar, 12);
            HudBalanceMesh.instance.Init();
            Scenes.Load("LevelMap");
        });
        game.Play(1);
        foreach (var lesson in Enum.GetValues<GuideManager.GuideId>())
            GuideManager.instance.HideGuide(lesson);
        BalanceManager.instance.SubstractCurrency(CurrencyId.Gems, 999);
        BalanceManager.instance.AddCurrency(CurrencyId.Gems, gems, "test");
        Scenes.Find<LevelMapWorld>()!.OpenPopupBrief();
        game.PlayUntil(TestGame.Sees<PopupBrief>, what: "the brief");
        return game;
    }

    [Fact]
    public void Power_up_menu_offers_what_no_other_slot_holds_and_the_choice_comes_into_the_day()
    {
        using var game = OpenBrief(gems: 0);
        Powers.UnlockSlot(1);
        Powers.SetSelection(1, "happy_bomb");
        Menu.UpdateSlots();
        game.Tap("slot-0");
        game.Play(1);
        Assert.Equal(
            ["combo_freeze", "deus_ex_machina", "fast_forward"],
            Menu.Options.Select(static option => option.Power.id)
        );
        Assert.True(game.Sees("Double espresso"));
        // The menu covers the sign with the stall's tokens.
        Assert.True(Menu.Object.SiblingIndex > Menu.Object.Parent!.Find("games")!.SiblingIndex);

        var place = Scenes.Find("deus_ex_machina")!.WorldPosition;
        game.Tap(place);
        game.Play(.2f);
        game.Tap(place); // A double click, which hits what has moved under the pointer.
        Menu.OnClick("selection-confirm");
        // The lift is still moving, so nothing was chosen.
        Assert.Equal("fast_forward", Powers.GetSelectionValues()[0]);
        game.Play(1);
        game.Tap("take");
        game.Play(1);
        Assert.Equal(["deus_ex_machina", "happy_bomb", "none"], Powers.GetSelectionValues());

        game.Tap("slot-0");
        game.Play(1);
        game.Tap("combo_freeze");
        game.Play(.2f);
        game.Tap("deus_ex_machina"); // The player has quickly changed their mind.
        game.Play(1);
        game.Tap("take");
        game.Play(1);

        game.BeginDay();
        Assert.Equal(
            ["deus_ex_machina", "happy_bomb"],
            PowerUpIngameManager
                .instance!.GetPowerUpLogics(OmniPlayer.Human)
                .OfType<PowerUpLogic>()
                .Select(static power => power.id)
        );
        Assert.Empty(game.Errors);
    }

    [Theory]
    [InlineData(7, 2, 2)]
    [InlineData(7, 3, 2, "1")] // While this setting is on, each purchase brings two.
    [InlineData(3, 1, 3)]
    public void Buying_a_power_up_costs_gems_once_and_nothing_if_there_are_too_few(
        int gems,
        int stock,
        int left,
        string isDoubled = "0"
    )
    {
        using var game = OpenBrief(gems);
        Tracking.instance.SetRemoteValue("test_duplicate_buy_boosters", isDoubled);
        game.Tap("slot-0");
        game.Play(1);
        Assert.Contains("5", game.Texts); // The price.
        game.Tap("note/panel/row/buy");
        game.Play(.1f);
        if (game.CanTap("note/panel/row/buy"))
            game.Tap("note/panel/row/buy"); // A double click.
        game.Play(.5f);
        Assert.Equal((stock, (float)left), (Powers.GetPowerUp("fast_forward")!.Stock, TestGame.Owned(CurrencyId.Gems)));
        Assert.Equal(gems < 5 ? PowerUpSelectionMenu.State.Ready : PowerUpSelectionMenu.State.Selecting, Menu.state);
    }

    [Fact]
    public void Bought_power_up_slot_is_saved_before_its_padlock_falls_and_is_filled_at_once()
    {
        using var game = OpenBrief(gems: 20);
        Powers.GetPowerUp("combo_freeze")!.SetStock(0);
        game.Tap("slot-1");
        game.Play(.5f);
        Assert.Contains("15", game.Texts); // The price.
        game.Tap("shut-lift/note/panel/row/buy");
        game.Frame();
        game.Tap("shut-lift/note/panel/row/buy"); // A double click.
        Assert.Equal((true, 5f), (Powers.GetSelection(1)!.unlocked, TestGame.Owned(CurrencyId.Gems)));
        game.Play(2.5f);
        // The slot is given the first of the remaining power-ups that the player has.
        Assert.Equal((PowerUpSelectionMenu.State.Selecting, "deus_ex_machina"), (Menu.state, Menu.slots[1].Power?.id));
        game.Tap("lift/note/panel/close");
        game.Play(.5f);
        Assert.Equal((PowerUpSelectionMenu.State.Ready, true), (Menu.state, game.CanTap("slot-1")));

        game.Tap("slot-2");
        game.Play(.5f);
        game.Tap("shut-lift/note/panel/close");
        game.Play(.5f);
        Assert.Equal(PowerUpSelectionMenu.State.Ready, Menu.state);
        Assert.Empty(game.Errors);
    }
}
