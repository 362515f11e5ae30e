namespace Kettlorum.Game;

/// <summary>What pranks and rules do within a level. So far they do nothing.</summary>
public sealed partial class ModifiersInGameManager : OnePerScene<ModifiersInGameManager>
{
    static readonly PerGame<bool> soundPlayed = new(static () => false);

    /// <summary>The first of many machines that broke at once was heard.</summary>
    public static bool sound_played { get => soundPlayed.Value; set => soundPlayed.Value = value; }

    /// <summary>Their signs at the edge of the screen. Null where there are none.</summary>
    public ModifiersInGameBar? InGameBar;
}

/// <summary>Shows before the day which pranks and rules are in force.</summary>
public sealed class ModifiersInGameBar : Component
{
    public void Show() { }
    public void Hide() { }
}
