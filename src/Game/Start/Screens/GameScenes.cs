namespace Kettlorum.Game.Start;

/// <summary>Every scene of the game by its name, each with the screen that runs it. A new scene is a new row.</summary>
static class GameScenes
{
    internal const string First = "PreBoot";

    internal static void Define()
    {
        Scenes.Define(
            First,
            static _ =>
            {
                Managers.Build();
                SceneObject.Build("screen", Screen<ScreenPreBoot>); // Beside the root, which would be created before the managers.
            }
        );
        Scenes.Define("Boot", Screen<ScreenBoot>);
        // Everything was reset: the game opens as if it had just been started.
        Scenes.Define("BootRe", Screen<ScreenPreBoot>);
        Scenes.Define("Comic", Screen<ScreenComic>);
        Scenes.Define("StageMap", Screen<ScreenStageMap>);
        Scenes.Define("StageHeritageDayMap", Screen<ScreenStageHeritageMap>);
        Scenes.Define("StageSaltmereMap", Screen<ScreenStageSaltmere>);
        Scenes.Define("LevelMap", Screen<ScreenLevelMap>);
        Scenes.Define("BattleModeBrief", Screen<ScreenBattleModeBrief>);
        Scenes.Define("BattleModeResults", Screen<ScreenBattleModeResults>);
        foreach (var day in DayKind.All)
            if (day.Build is { } build)
                Scenes.Define(day.Scene, build);
        Scenes.Define("MinigameCoffee", CoffeeScene.Build);
        Scenes.Define("Quit", Screen<ScreenQuit>);
        Scenes.Define("StageLoader", Screen<ScreenStageLoader>);
        Scenes.Define(
            "GameLoader",
            static root =>
            {
                root.Add<TextCache>();
                Screen<ScreenGameLoader>(root);
            }
        );
        Scenes.Define("LevelMapFoodtruck", Screen<ScreenLevelMapFoodtruck>);
        Scenes.Define(
            "EmbebedLoaderFTR",
            static root =>
                root.Add(
                    new EmbebedLoader(StageId.FTR, dlc_res: null) { dlc_foodtruck_res = DLCFoodtruckResources.Pack() }
                )
        );
        foreach (var cafe in Kitchens.All)
            Scenes.Define($"EmbebedLoader{cafe}", root => root.Add(new EmbebedLoader(cafe, CafeStock.Of(cafe))));
    }

    static void Screen<T>(SceneObject root)
        where T : Component, new() => root.Add<T>();
}
