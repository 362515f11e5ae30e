namespace Kettlorum.Tests.Minigames;

/// <summary>Somebody waters the breakfast garden.</summary>
public class GardenTests : MapEvening
{
    static GardenGameManager Garden => GardenGameManager.instance;
    static List<GardenGameSaveData.GardenTableSaveData> Boxes => Garden.save_data.table_saveData;
    static int Flower => Boxes.FindIndex(static box => box.has_itemHidden);

    void Enter(int tokens)
    {
        game.Calendar.Advance(new DateTime(2027, 2, 20, 12, 0, 0, DateTimeKind.Utc) - Clock.UtcNow);
        Chance.Seed(3);
        MiniGameManager.instance.TryUnlockMiniGame();
        BalanceManager.instance.AddCurrency(CurrencyId.TokenMiniGame, tokens, "test");
        MiniGameManager.instance.ShowPopup();
        game.PlayUntil(() => game.CanTap("play"), what: "the title page");
        game.Tap("play");
        game.PlayUntil(() => game.CanTap("box 0"), what: "the garden");
    }

    void Finish() =>
        game.PlayUntil(
            () =>
            {
                if (Time.Frame % 15 != 0)
                    return false; // Four looks a second are enough.
                if (game.CanTap("claim"))
                    game.Tap("claim");
                return Scenes.Find<PopupClaimPrize>() is null && Scenes.Find<GardenGameWindow>() is { isAnim: false };
            },
            what: "through with a box"
        );

    [Fact]
    public void What_a_box_brings_is_paid_won_and_kept_in_one_step()
    {
        Enter(tokens: 1);
        var coins = Owned(CurrencyId.Coins);
        game.Tap($"box {Flower}");
        var saved = Disk.Written[^1];
        Assert.Equal((0, coins + 40), (Owned(CurrencyId.TokenMiniGame), Owned(CurrencyId.Coins)));
        SaveManager.instance.Load(0);
        Assert.Equal(
            (saved, 0, coins + 40, 1),
            (
                Disk.Written[^1],
                Owned(CurrencyId.TokenMiniGame),
                Owned(CurrencyId.Coins),
                Garden.save_data.currentItemsFoundPicnick
            )
        );
        Assert.DoesNotContain(Boxes, static box => box.isOpen); // The next garden is there already.
    }

    [Fact]
    public void The_garden_is_as_it_was_left()
    {
        Enter(tokens: 1);
        var box = (Flower + 1) % Boxes.Count;
        game.Tap($"box {box}");
        Finish();
        PopupManager.instance.ClosePopups();
        game.PlayUntil(static () => Scenes.Find<GardenGameWindow>() is null, what: "on the map");
        Enter(tokens: 0);
        Assert.True(Boxes[box].isOpen);
    }

    /// <summary>Whoever sets his clock ahead has another season all at once.</summary>
    [Fact]
    public void The_garden_does_not_begin_anew_while_he_waters_it()
    {
        Enter(tokens: 1);
        game.Calendar.Advance(TimeSpan.FromDays(120));
        game.Play(2);
        game.Tap("box 0");
        Assert.True(Boxes[0].isOpen);
    }

    /// <summary>Whenever the game is killed: a token is there, or what it has bought.</summary>
    [Fact]
    public void Never_was_there_a_moment_with_a_token_lost_or_spent_twice()
    {
        Enter(tokens: 9);
        foreach (var box in new[] { 3, 15, 27 })
        {
            game.Tap($"box {box}");
            Finish();
        }
        game.Play(1);
        var kept = Disk
            .Written.Where(static saved => saved.ContainsKey("0__TokenMiniGame"))
            .Select(static saved =>
                int.Parse(saved["0__TokenMiniGame"]) + int.Parse(saved["0_%total_plays_minigames%GardenGame"])
            )
            .Distinct();
        Assert.Equal(9, Assert.Single(kept));
    }

    [Fact]
    public void A_box_that_is_pressed_while_the_kettle_pours_comes_next()
    {
        Enter(tokens: 5);
        int[] dull =
        [
            .. Enumerable
                .Range(0, Boxes.Count)
                .Where(static i => Boxes[i] is { has_itemHidden: false, has_miniRewardHidden: false })
                .Take(2),
        ];
        foreach (var box in dull)
        {
            game.Tap($"box {box}");
            game.Play(.3f);
        }
        game.Play(6);
        Assert.All(dull, static box => Assert.True(Boxes[box].isOpen));
        // Its place is beside the price.
        Assert.InRange(
            Scenes
                .Find<GardenGameWindow>()!
                .Object.All<Sprite>()
                .First(static part => part.Picture.Name == "garden/kettle")
                .Object.Y,
            -273,
            -271
        );
    }

    [Fact]
    public void Without_a_token_nothing_is_watered_and_the_kettle_says_why()
    {
        Enter(tokens: 0);
        game.Tap("box 0");
        Assert.DoesNotContain(Boxes, static box => box.isOpen);
        Assert.True(game.Sees("Not enough tokens"));
        game.Tap("leave");
        game.PlayUntil(static () => !Sees<PopupGardenGame>(), what: "on the map");
    }

    [Fact]
    public void Butterflies_land_around_a_box_beside_the_flower()
    {
        Enter(tokens: 5);
        var hidden = Flower;
        var near = GardenGameSaveData.Neighbours(hidden).First();
        game.Tap($"box {near}");
        Finish();
        Assert.Equal(
            GardenGameSaveData.Neighbours(near).Order(),
            Enumerable.Range(0, 36).Where(static i => Boxes[i].has_Help)
        );
        Assert.True(Boxes[hidden].has_Help);
    }

    [Fact]
    public void Eight_full_baskets_end_the_garden_until_its_next_season()
    {
        Enter(tokens: 40);
        for (var flower = 0; flower < 40; flower++)
        {
            game.Tap($"box {Flower}");
            if (flower % 5 == 4)
                Assert.Equal(
                    (0, flower / 5 + 1),
                    (Garden.save_data.currentItemsFoundPicnick, Garden.save_data.currentItemsCompleteProgressBar)
                );
            Finish();
        }
        Assert.True(MiniGameManager.instance.isMinigameEnd());
        Assert.True(game.Sees("The garden sleeps"));
        game.Tap("to the map");
        game.PlayUntil(static () => Scenes.Find<GardenGameWindow>() is null, what: "on the map");
        Assert.False(MiniGameHall.instance!.Object.Find("hall")!.Active);
        game.Calendar.Advance(TimeSpan.FromDays(120));
        MiniGameManager.instance.TryUnlockMiniGame();
        Assert.Equal(0, Garden.save_data.currentItemsCompleteProgressBar);
    }

    [Fact]
    public void After_the_lesson_the_flower_is_beside_the_next_box()
    {
        Enter(tokens: 3);
        MiniGameManager.instance.IsTutoActive = true;
        game.Tap("box 0");
        MiniGameManager.instance.IsTutoActive = false;
        Finish();
        game.Tap("box 20");
        Finish();
        Assert.Contains(Flower, GardenGameSaveData.Neighbours(20));
        Assert.True(Boxes[0].isOpen);
    }
}
