/*
 * Builds the workshop's first panel and keeps two choices made there, the language and the
 * newcomer start, in static options that outlast the panel. Created lays out the panel once and
 * wires it: Start and "As a newcomer" go through OnClick to the Boot scene, while each tool button
 * loads its own scene directly. A TypeBattleSwitcher, added last, takes over the row about duels.
 */
namespace Kettlorum.Game.Workshop;

/// <summary>The options that a developer has chosen before starting the game.</summary>
public static class AdminOptions
{
    static readonly PerGame<SystemLanguage> language = new(static () => SystemLanguage.English);
    static readonly PerGame<bool> isNewRecruit = new(static () => false);

    public static SystemLanguage LANGUAGE
    {
        get => language.Value;
        set => language.Value = value;
    }
    public static bool NEW_RECRUIT
    {
        get => isNewRecruit.Value;
        set => isNewRecruit.Value = value;
    }
}

/// <summary>
/// The first screen of the workshop. Starts the game or opens one of the tools, and sets the language.
/// </summary>
public sealed class ScreenPreBootAdmin : OnePerScene<ScreenPreBootAdmin>
{
    /// <summary>
    /// Serves as the drop-down's list and as the lookup for the index it reports, so a change of
    /// filter or order here stays consistent in both places.
    /// </summary>
    internal static readonly SystemLanguage[] languages =
    [
        .. Enum.GetValues<SystemLanguage>().Where(static language => language != SystemLanguage.Dutch),
    ];

    const float ToolButtonWidth = 140;

    /// <summary>
    /// A detached group until Created replaces it with the one on this object, which OnClick then
    /// switches off.
    /// </summary>
    Group cg = new();

    protected override void Created()
    {
        cg = Object.Add<Group>();
        Object.Add<WorkshopBackground>();
        // Read before the drop-down is built, so that it starts on the language in use; an earlier
        // choice in AdminOptions is overwritten here.
        AdminOptions.LANGUAGE = LocalizationManager.instance.GetSystemLanguage();
        // Filled by the Get calls further down the chain. The round button's handler captures the
        // variable and reads it on a click, when the row already exists.
        SceneObject duelOptions = null!;
        Toggle recordedDayToggle = null!;
        Object
            .Popup(660)
            .Ribbon($"Workshop")
            .Text(
                $"{Device.System}. In the game: F2 brings the testers' windows, M over a cafe asks how to open it.",
                16
            )
            .DropDown(
                languages.Select(static language => $"{language}"),
                Array.IndexOf(languages, AdminOptions.LANGUAGE),
                static i => SetLanguage(languages[i])
            )
            .Row(row =>
                row.Next($"Start", () => OnClick("ok"), height: 72)
                    .Named("ok")
                    .Button($"As a newcomer", () => OnClick("new-recruit"), height: 54)
                    .Round("duel", () => duelOptions.Active = !duelOptions.Active, size: 54)
            )
            .Row(row =>
                row.Text($"Duels against a recorded day", 18).Toggle(false, static _ => { }).Get(out recordedDayToggle)
            )
            .Get(out duelOptions)
            .Grid(
                4,
                ToolButtonWidth,
                50,
                static grid =>
                {
                    foreach (var tool in WorkshopScenes.Tools)
                        grid.Button($"{tool.Title}", () => Scenes.Load(tool.Scene), height: 50, width: ToolButtonWidth)
                            .Named(tool.Scene);
                },
                spacing: 10
            );
        // Has to follow the chain, which sets both variables. The switcher hides the row when it
        // starts, so the first press of the round button shows it.
        Object.Add(new TypeBattleSwitcher { toogle = recordedDayToggle, o_switch = duelOptions });
    }

    /// <summary>
    /// Sets the language of the workshop and of the game that is started from it. A language without texts changes
    /// nothing.
    /// </summary>
    internal static void SetLanguage(SystemLanguage language)
    {
        AdminOptions.LANGUAGE = language;
        LocalizationManager.instance.SetSystemLanguage(language);
    }

    public void OnClick(string id)
    {
        switch (id)
        {
            case "ok":
                // Switched off before the load, so that a second press can't ask for Boot again.
                cg.Interactable = false;
                Scenes.Load("Boot");
                break;
            case "new-recruit":
                // Set before the load, so that code running in Boot already finds it true.
                AdminOptions.NEW_RECRUIT = true;
                Scenes.Load("Boot");
                break;
        }
    }
}
