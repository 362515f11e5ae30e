namespace Kettlorum.Game;

/// <summary>Teaches the first steps on the floor of a level. So far there are no lessons, and no level has one of these.</summary>
public sealed partial class TutorialManager : OnePerScene<TutorialManager>
{
    /// <summary>A lesson runs.</summary>
    public bool is_active { get; private set; }

    /// <summary>It is that of the fast day, in which machines keep their own pace.</summary>
    public bool IsFastLevel { get; private set; }

    /// <summary>It is the very first: the player is thrown in at the deep end.</summary>
    public bool IsGameIntro { get; private set; }

    /// <summary>A hand that points at something.</summary>
    public Template? fab_help;

    public event Action? onEndTutorial { add { } remove { } }

    /// <summary>Something happened that a lesson may wait for.</summary>
    public void CheckCondition(string condition) { }

    /// <summary>Shows a help at a place on the floor.</summary>
    /// <param name="code">Which.</param>
    /// <param name="position">Where.</param>
    /// <param name="check_save">Only once in the player's life.</param>
    /// <param name="show_in_tutorials">Also while a lesson runs.</param>
    /// <param name="show_even_if_disabled">Also where helps are switched off.</param>
    /// <param name="pooling">For one that comes again and again.</param>
    public void ShowHelp(string code, Vector2 position, bool check_save = true, bool show_in_tutorials = false, bool show_even_if_disabled = false, bool pooling = false) { }

    public void HideHelp(string code) { }

    /// <summary>Takes away the darkness around what is to be pressed.</summary>
    public void HideHoles() { }
}
