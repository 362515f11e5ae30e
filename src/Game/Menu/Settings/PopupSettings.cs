namespace Kettlorum.Game.Menu;

/// <summary>The settings that the player opens from a map.</summary>
public sealed class PopupSettings : UiDialog
{
    protected override void Started()
    {
        base.Started();
        var limit = FPSsmartLimit.instance;
        var panel = Object.Popup(900).Ribbon("settings_title").Close(() => OnClick("close"));
        panel.Grid(
            2,
            416,
            84,
            rows =>
            {
                rows.Setting("interface/map/globe", "settings_language", ChooseLanguage)
                    .Switch<UiSwitchFullScreen>("full-screen", "settings_full_screen")
                    .Volumes(width: 108)
                    .Setting(
                        "fast-forward",
                        "settings_smooth",
                        row => row.Toggle(limit.Current_FPS == FPSsmartLimit.FullFrameRate, SetHighFPS)
                    );
                if (GenericNotificationManager.CanCall)
                    rows.Switch<UiSwitchNotification>("info", "settings_notifications");
                else
                    rows.Piece("keys", 416, 84, static keys => keys.Read(ListKeys($"\n"), 18).FitInto(new(380, 76)));
            }
        );
        // With a switch for notifications, the grid has no space for the list of keys, so the list is below it.
        if (GenericNotificationManager.CanCall)
            panel.Text(ListKeys($"  ·  "), 18);
        Object.Add(new ReminderVisto(ReminderRemindMe.ReminderId.SaveOnCloud, ReminderVisto.VistoAction.Enable));
        panel.Row(footer =>
        {
            var height = LoginController.IsLogged() ? 62 : 50; // Players who aren't signed in see one more button.
            if (NavigationManager.instance.CanRateApp && GameConfig.ThresholdShowButtonRate())
                footer.Button("settings_rate", () => OnClick("rate"), icon: "star", height: height);
            if (GameConfig.ThresholdActiveResetProgress())
                footer.Button(
                    "settings_reset",
                    static () => PopupManager.instance.ShowPopup(PopupId.ResetProgress),
                    height: height
                );
            SaveInCloud(footer, height);
            footer.Button(
                "settings_quit",
                static () => PopupManager.instance.ShowPopup(PopupId.ExitApp),
                Tone.Red,
                "home",
                height
            );
        });
        panel.Row(static row =>
        {
            row.Spring();
            UiButtonExternalLink.AddAll(row);
            row.Text("", 16).Get(out Label version).Spring();
            version.Object.Add(new UiLabelVersion { ShowOnlyVersionAPP = true });
        });
        Enter();
    }

    /// <summary>
    /// The list of keyboard shortcuts. macOS uses F11 for something else, so the list names another shortcut there.
    /// </summary>
    static Words ListKeys(Words separator) =>
        new("settings_keys", ("[n]", separator), ("F11", $"{(OperatingSystem.IsMacOS() ? "Alt+Enter" : "F11")}"));

    static void ChooseLanguage(Box row)
    {
        var texts = LocalizationManager.instance;
        var languages = texts.Languages;
        var chosen = languages.FindIndex(language => language.system_language == texts.GetSystemLanguage());
        row.DropDown(
            languages.Select(static language => language.Name),
            chosen,
            i => ChangeLanguage(languages[i].system_language),
            190
        );
    }

    /// <summary>
    /// Changes the language and reloads the scene, because everything on the screen was written in the old one. The
    /// result of a duel can't be reloaded, because it would pay again, so the lobby opens instead. The bars with the
    /// player's money stay when the scene is reloaded, and are updated separately.
    /// </summary>
    static void ChangeLanguage(SystemLanguage language)
    {
        LocalizationManager.instance.SetSystemLanguage(language);
        HudBalanceMesh.instance.ReInit();
        GameManager.instance.GotoScene(
            GameManager.instance.CurrentScene is var scene and not "BattleModeResults" ? scene : "BattleModeBrief"
        );
    }

    /// <summary>
    /// Adds the button that starts saving to the cloud. It's hidden if the player is already signed in.
    /// </summary>
    static void SaveInCloud(Box footer, float height)
    {
        ButtonGCLogin? login = null;
        footer
            .Button("settings_cloud", () => login?.OnClick(), icon: "heart", height: height)
            .Named("cloud")
            .Get(out SceneObject connect);
        login = connect.Parent!.Add(new ButtonGCLogin { buttonConnect = connect });
    }

    static void SetHighFPS(bool value)
    {
        FPSsmartLimit.instance.Current_FPS = value ? FPSsmartLimit.FullFrameRate : FPSsmartLimit.HalfFrameRate;
        SaveManager.instance.Save(saveCloud: false, "settings");
    }

    public override void OnClick(string id)
    {
        SoundManager.instance.PlayFx("ui-click");
        if (id == "rate")
            PopupManager.instance.ShowPopup(PopupId.RateApp);
        else
            Exit();
    }
}
