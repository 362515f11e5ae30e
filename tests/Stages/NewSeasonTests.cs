namespace Kettlorum.Tests.Stages;

/// <summary>A cafe that starts over with a new season.</summary>
public class NewSeasonTests
{
    [Theory]
    [InlineData(StageId.Usa, 10, "")]
    [InlineData(StageId.Usa, 11, "Green")]
    [InlineData(StageId.Usa, 30, "Blue")]
    [InlineData(StageId.Valentine, 31, "Purple")] // A seasonal cafe does not ask for confirmation.
    public void Starting_a_season_over_turns_its_days_into_baskets_and_clothes(StageId stage, int days, string rarity)
    {
        using var game = new TestGame(begin: () =>
        {
            TestCafe.StartAtDay(stage, days);
            HudBalanceMesh.instance.Init();
            Scenes.Load("LevelMap");
        });
        game.Play(1);
        foreach (var guide in Enum.GetValues<GuideManager.GuideId>())
            GuideManager.instance.HideGuide(guide);
        // The curtain would do this, but it was never closed here.
        LoadingManager.instance.HideFake(ScreenLevelMap.instance);
        var cafe = LevelManager.instance.GetStage()!;
        var road = RTFLevelManager.instance.GetStage(stage)!;
        var machine = SpotManager
            .instance.GetItems(stage)
            .First(spot => spot.Id != cafe.beauty_id && !spot.IsMaxed(stage));
        var level = machine.GetLevel(stage);
        var baskets = TestGame.Owned(CurrencyId.Ingredients);
        SpotManager.instance.UpgradeMax(machine.Id, stage);
        SpotManager.instance.Upgrade(cafe.beauty_id, stage);
        var clothes = OwnedClothes();
        road.SetHighscoreAtLevel(41);
        cafe.SetStarsAtLevel(4, 3);
        cafe.SetScoreAtLevel(4, 90);
        var progress = SaveManager.instance.GetProgress();

        Scenes.Find<LevelNewSeasonButton>()!.Object.Active = true;
        game.Play(.1f);
        game.Tap("new-season");
        if (!cafe.IsEventStage())
        {
            game.PlayUntil(TestGame.Sees<PopupConfirmAction>, what: "the question");
            game.Tap("yes");
        }
        game.PlayUntil(TestGame.Sees<PopupClaimPrize>, what: "the prize");
        Assert.Equal(
            (1, 0, baskets + 5 * days),
            (cafe.DayBest, cafe.GetStarsAtLevel(4), TestGame.Owned(CurrencyId.Ingredients))
        );
        Assert.Equal(
            (level, 1, false),
            (
                machine.GetLevel(stage),
                SpotManager.instance.GetItem(cafe.beauty_id)!.GetLevel(stage),
                road.IsHighscoreAtLevel(41)
            )
        );
        Assert.Equal(progress, SaveManager.instance.GetProgress());
        Assert.Equal(
            rarity == "" ? "" : $"{rarity} {rarity}",
            string.Join(' ', OwnedClothes().Except(clothes).Select(static item => item.rarity))
        );
        Assert.Empty(game.Errors);
    }

    static List<OutfitLevelDTO> OwnedClothes() =>
        [
            .. OutfitManager
                .instance.items.SelectMany(static kind => kind.collection)
                .Where(static item => item.IsCollected),
        ];
}
