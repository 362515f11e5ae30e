namespace Kettlorum.Game.Day;

/// <remarks>
/// Hints that appear when they are needed: a hand points at what to do about a broken machine, full
/// hands or a forgotten coin.
/// </remarks>
public partial class TutorialManager
{
    /// <summary>The template of a hint, which is a hand that points at something.</summary>
    public Template? fab_help = HelpBubble.Build;

    /// <summary>The hints that have been created. The name of each object is the code of its hint.</summary>
    readonly List<SceneObject> arr_helps = [];

    /// <summary>Shows a hint at a position on the floor.</summary>
    /// <param name="code">Identifies the hint.</param>
    /// <param name="check_save">If true, each player sees the hint only once.</param>
    /// <param name="show_in_tutorials">If true, the hint is also shown during a lesson.</param>
    /// <param name="show_even_if_disabled">If true, the hint is also shown while hints are disabled.</param>
    /// <param name="pooling">
    /// If true, the object is reused the next time. Meant for hints that appear again and again.
    /// </param>
    public void ShowHelp(
        string code,
        Vector2 position,
        bool check_save = true,
        bool show_in_tutorials = false,
        bool show_even_if_disabled = false,
        bool pooling = false
    )
    {
        if (!is_help_enabled && !show_even_if_disabled || is_active && !show_in_tutorials)
            return;
        if (check_save && !GuideManager.instance.TryMarkHelpShown(code))
            return;
        if (pooling && FindHelp(code) is { } help)
            help.Active = true;
        else if (fab_help is not null)
            arr_helps.Add(SceneObject.Build(code, fab_help, tuto_cont, position));
    }

    public void HideHelp(string code) => FindHelp(code)?.Active = false;

    /// <summary>Hides all hints. Called when the day is over, because it is too late to follow them.</summary>
    internal void HideHelps() => arr_helps.ForEach(static help => help.Active = false);

    SceneObject? FindHelp(string code) => arr_helps.Find(help => help.Name == code);
}
