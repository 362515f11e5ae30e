namespace Kettlorum.Game.Start;

/// <summary>All scenes of the game by name, each with the screen that runs it. To add a scene, add a row.</summary>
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
                // The screen isn't on the root object, because that would be created before the managers.
                SceneObject.Build("screen", Screen<ScreenPreBoot>);
            }
        );
        Scenes.Define("Boot", Screen<ScreenBoot>);
        // Used after everything has been reset: the game starts as if it had just been opened.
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
        foreach (var cafe in CafeList.All)
            Scenes.Define($"EmbebedLoader{cafe}", root => root.Add(new EmbebedLoader(cafe, CafeResources.Of(cafe))));
    }

    static void Screen<T>(SceneObject root)
        where T : Component, new() => root.Add<T>();
}
