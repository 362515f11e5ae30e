namespace Kettlorum.Game.Start;

/// <summary>
/// Screenshots for the picture book, a developer tool: the screens from the start of the game to the map.
/// </summary>
sealed class ScreenPages : Pages
{
    public ScreenPages()
    {
        Page("boot-1", Opening.Begin, seconds: .5f);
        Page("boot-2", Opening.Begin, seconds: 6);
        Scene("comic", "Comic", seconds: 1);
        Page("comic-2", static () => Go("Comic"), seconds: 2, Tap(1, "next"));
        Scene("quit", "Quit", seconds: 1);
        Page(
            "curtain",
            static () =>
            {
                Go("StageMap");
                var manager = GameManager.instance;
                manager.After(.5f, () => manager.GotoScene("Comic"));
            },
            seconds: .8f
        );
    }

    void Scene(string page, string scene, float seconds) => Page(page, () => Go(scene), seconds + 1);

    /// <summary>Loads a scene directly, without the start-up.</summary>
    static void Go(string scene)
    {
        Opening.Begin();
        Scenes.Load(scene);
    }
}
