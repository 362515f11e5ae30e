namespace Kettlorum.Game;

/// <summary>Where the game begins: everything that a host, a test or a tool needs to call.</summary>
public static class Opening
{
    /// <summary>Makes all scenes known and loads the first.</summary>
    public static void Begin()
    {
        ClassEvents.Watch(typeof(Opening).Assembly);
        Scenes.Define("Boot", _ => Managers.Build());
        Scenes.Load("Boot");
    }
}
