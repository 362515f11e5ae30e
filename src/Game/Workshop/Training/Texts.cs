namespace Kettlorum.Game.Workshop;

/// <summary>Shows texts in every language, with and without placeholders, and two formats for a time.</summary>
sealed class NewRecruitDemo_Localization(Box sheet) : Component
{
    static SystemLanguage[] languages => ScreenPreBootAdmin.languages;

    Label S_localizadedText = null!;
    Label R_originalText = null!;
    Label R_localizadedText = null!;
    Label unlimitedPrizes_Text = null!;
    Label shortTime_Text = null!;
    Label longTimeText = null!;
    TextField amount = null!;

    protected override void Created()
    {
        sheet
            .DropDown(
                languages.Select(static language => $"{language}"),
                Array.IndexOf(languages, AdminOptions.LANGUAGE),
                ChangeLenguage
            )
            .Field($"", _ => Write(), 6, 160)
            .Named("amount")
            .Get(out amount)
            .Text($" NEW ONLINE MULTIPLAYER!")
            .Text($"")
            .Get(out S_localizadedText)
            .Text($"")
            .Get(out R_originalText)
            .Text($"")
            .Get(out R_localizadedText)
            .Text($"")
            .Get(out unlimitedPrizes_Text)
            .Text($"")
            .Get(out shortTime_Text)
            .Text($"")
            .Get(out longTimeText);
        Write();
        RealTimer.instance.onTick += UpdateTime;
    }

    protected override void Destroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= UpdateTime;
    }

    void Write()
    {
        var texts = LocalizationManager.instance;
        S_localizadedText.Text = texts.GetText("bm_release_title");
        R_originalText.Text = texts.GetText("nysale21_gems_q");
        R_localizadedText.Text = texts.GetText("nysale21_gems_q", new LocalizationReplaceDTO("[0]", amount.Text));
        unlimitedPrizes_Text.Text = texts.GetText("timer_minute", new LocalizationReplaceDTO("[0]", amount.Text));
    }

    internal void ChangeLenguage(int index)
    {
        ScreenPreBootAdmin.SetLanguage(languages[index]);
        Write();
    }

    void UpdateTime()
    {
        var now = TimeSpan.FromSeconds(RealTimer.instance.CurrTime);
        shortTime_Text.Text = LocalizationManager.instance.GetTimeShort(now);
        longTimeText.Text = LocalizationManager.instance.GetTimeLong(now);
    }
}

/// <summary>Shows several pages of text, one at a time.</summary>
sealed class NewRecruitDemo_Tool_ControlPages : Component
{
    static readonly string[] texts =
    [
        "A record says what there is: a dish, a spot, a prize. It has no will of its own.",
        "Designers write records into content/*.json. One test reads them all, so a typing error fails the build and not the lunch rush.",
        "What changes while one plays is a Saved value beside the record, never in the file.",
    ];

    SceneObject[] panels = [];
    SceneObject next = null!;
    SceneObject back = null!;
    internal int currentPanel;
    internal int previousPanel;

    internal static void Fill(Box sheet, SceneObject star)
    {
        var pages = star.Add<NewRecruitDemo_Tool_ControlPages>();
        pages.panels =
        [
            .. texts.Select(text =>
            {
                sheet.Text($"{text}").Get(out SceneObject panel);
                return panel;
            }),
        ];
        sheet.Row(row =>
            row.Button($"Back", () => pages.OnClick("Back"), height: 50)
                .Get(out pages.back!)
                .Button($"Next", () => pages.OnClick("Next"), height: 50)
                .Get(out pages.next!)
        );
    }

    protected override void Started() => Show();

    internal void OnClick(string action)
    {
        var to =
            currentPanel
            + (
                action == "Next" ? 1
                : action == "Back" ? -1
                : 0
            );
        if (to != currentPanel)
        {
            previousPanel = currentPanel;
            currentPanel = Math.Clamp(to, 0, panels.Length - 1);
        }
        Show();
    }

    void Show()
    {
        foreach (var (i, panel) in panels.Index())
            panel.Active = i == currentPanel;
        back.Active = currentPanel > 0;
        next.Active = currentPanel < panels.Length - 1;
    }
}
