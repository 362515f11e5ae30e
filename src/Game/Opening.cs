namespace Kettlorum.Game;

/// <summary>The entry point of the game, with everything that a host, a test or a tool needs to call.</summary>
public static class Opening
{
    /// <summary>Defines all scenes, and loads the first one.</summary>
    public static void Begin()
    {
        Prepare();
        Scenes.Load(GameScenes.First);
        NoticeBoard.CreateBoard(
            isLast: Scenes.Find<ScreenPreBoot>() is null || LevelManager.instance.stages.Length == 0
        );
    }

    /// <summary>Opens the developer tools instead of the game. They show the machines, cooks and clothes.</summary>
    public static void BeginWorkshop()
    {
        Prepare();
        WorkshopScenes.Define();
        Scenes.Load(WorkshopScenes.First);
        NoticeBoard.CreateBoard(isLast: Scenes.Find<ScreenPreBootAdmin>() is null);
    }

    static void Prepare()
    {
        StaticEvents.Watch(typeof(Opening).Assembly);
        SetLayers();
        GameScenes.Define();
    }

    /// <summary>Opens a window that only says why the game can't be played.</summary>
    public static void Refuse()
    {
        SetLayers();
        Scenes.Define("Closed", static root => BootPicture.Build(root, ""));
        Scenes.Load("Closed");
        NoticeBoard.CreateBoard(isLast: true);
    }

    /// <summary>
    /// Defines the layers of a level, from back to front. Anything that has no layer, such as the interface, is drawn
    /// above all of them.
    /// </summary>
    internal static void SetLayers() =>
        DrawOrder.SetLayers(
            "ObjectIsoBotter3",
            "ObjectIsoBotter2",
            "ObjectIsoBotter",
            "ObjectIsoBot",
            "ObjectIso",
            "ObjectIsoTop",
            "Ui",
            DrawOrder.DefaultLayer
        );
}
