namespace Kettlorum.Game;

/// <summary>Where the game begins: everything that a host, a test or a tool needs to call.</summary>
public static class Opening
{
    /// <summary>Makes all scenes known and loads the first.</summary>
    public static void Begin()
    {
        Prepare();
        Scenes.Load(GameScenes.First);
        NoticeBoard.Hang(isLast: Scenes.Find<ScreenPreBoot>() is null || LevelManager.instance.stages.Length == 0);
    }

    /// <summary>Begins for those who make the game: first come the tools with which they look at their machines, cooks and clothes.</summary>
    public static void BeginWorkshop()
    {
        Prepare();
        WorkshopScenes.Define();
        Scenes.Load(WorkshopScenes.First);
        NoticeBoard.Hang(isLast: Scenes.Find<ScreenPreBootAdmin>() is null);
    }

    static void Prepare()
    {
        ClassEvents.Watch(typeof(Opening).Assembly);
        SetLayers();
        GameScenes.Define();
    }

    /// <summary>Nobody can play now, and the window only tells why.</summary>
    public static void Refuse()
    {
        SetLayers();
        Scenes.Define("Closed", static root => BootPicture.Build(root, ""));
        Scenes.Load("Closed");
        NoticeBoard.Hang(isLast: true);
    }

    /// <summary>A level, from the back to the front. What names no layer, as the interface does, lies over all of it.</summary>
    internal static void SetLayers() =>
        Stack.SetLayers(
            "ObjectIsoBotter3",
            "ObjectIsoBotter2",
            "ObjectIsoBotter",
            "ObjectIsoBot",
            "ObjectIso",
            "ObjectIsoTop",
            "Ui",
            Stack.DefaultLayer
        );
}
