namespace Kettlorum.Game.Day;

/// <remarks>Hints that come when they are needed: a hand at what can be done about a broken machine, a full pair of hands, a forgotten coin.</remarks>
public partial class TutorialManager
{
    /// <summary>A hand that points at something.</summary>
    public Template? fab_help = HelpBubble.Build;

    /// <summary>Each is named after its code.</summary>
    readonly List<SceneObject> arr_helps = [];

    /// <summary>Shows a help at a place on the floor.</summary>
    /// <param name="code">Which.</param>
    /// <param name="position">Where.</param>
    /// <param name="check_save">Only once in the player's life.</param>
    /// <param name="show_in_tutorials">Also while a lesson runs.</param>
    /// <param name="show_even_if_disabled">Also where helps are switched off.</param>
    /// <param name="pooling">For one that comes again and again.</param>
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
        if (check_save && !GuideManager.instance.SpendHelp(code))
            return;
        if (pooling && FindHelp(code) is { } known)
            known.Active = true;
        else if (fab_help is not null)
            arr_helps.Add(SceneObject.Build(code, fab_help, tuto_cont, position));
    }

    public void HideHelp(string code) => FindHelp(code)?.Active = false;

    /// <summary>The day is decided: nothing that they tell of can be done any more.</summary>
    internal void HideHelps() => arr_helps.ForEach(static help => help.Active = false);

    SceneObject? FindHelp(string code) => arr_helps.Find(help => help.Name == code);
}
