using static Kettlorum.Game.Day.ScreenGameLoader;

namespace Kettlorum.Tests.Day;

/// <summary>
/// The scenes of each kind of day, such as duels or the food truck. Ordinary days must still work after a visit there.
/// </summary>
public class DayKindTests
{
    [Theory]
    [InlineData(Destination.Single, "Game", "LevelMap")]
    [InlineData(Destination.AI, "GameAI", "BattleModeResults")]
    [InlineData(Destination.VS, "GameVS", "BattleModeResults")]
    [InlineData(Destination.AI_Endless, "GameAI_Endless", "LevelMap")]
    [InlineData(Destination.RTF, "GameRTF", "LevelMap")]
    [InlineData(Destination.Decoration, "Decoration", "LevelMap")]
    [InlineData(Destination.Foodtruck, "GameFoodtruck", "LevelMapFoodtruck")]
    public void Every_kind_of_day_opens_its_scene_and_returns_to_the_right_one(
        Destination kind,
        string scene,
        string nextScene
    )
    {
        using var game = new TestGame(begin: static () => TestCafe.StartAtDay(StageId.Usa, 12));
        foreach (var name in (string[])[scene, nextScene])
            Scenes.Define(name, static _ => { });
        game.Frame();
        Enter(kind);
        game.PlayUntil(() => IsIn(scene), what: scene);
        Leave();
        game.PlayUntil(() => IsIn(nextScene), what: nextScene);
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void Diner_still_gets_its_guests_after_the_food_truck_could_not_be_reached()
    {
        using var game = new TestGame(SavedInDiner(38));
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        LevelManager.instance.Stage = StageId.FTR;
        ScreenStageLoader.LEVEL_STAGE_SELECTION = ScreenStageLoader.LEVEL_STAGE.FOODTRUCK;
        GameManager.instance.GotoScene("StageLoader");
        game.PlayUntil(static () => Scenes.Current.Name == "StageLoader", what: "on the way to the truck");

        game.ChooseDay(StageId.Usa, 38);
        game.BeginDay();
        game.PlayUntil(
            static () => GenericLogic.instance.FindTracker("spawn-customers")!.current > 2,
            what: "three guests"
        );
    }
}
