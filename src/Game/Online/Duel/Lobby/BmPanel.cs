namespace Kettlorum.Game.Online;

/// <summary>Shows the duel season on three tabs: prizes, ranking and tips. Hidden while the shop is open.</summary>
public sealed class BmPanel : Component
{
    const float Width = 540;
    const float Height = 310;

    readonly List<SceneObject> tabs = [];
    Group cg = new();

    protected override void Created()
    {
        cg = Object.Add<Group>();
        var panel = Panel
            .Build(Object, 604, 386, DuelStage.At(796, 321))
            .Tabs(
                0,
                SelectTab,
                ("chest-closed", "duel_tab_prizes"),
                ("trophy", "duel_tab_ranking"),
                ("info", "duel_tab_tips")
            );
        panel.Piece(
            "pages",
            Width,
            Height,
            pages =>
            {
                tabs.Add(pages.AddChild("prizes", static page => page.Add(new BmPanelPrizes())));
                tabs.Add(pages.AddChild("ranking", static page => page.Add(new BmPanelRanking())));
                tabs.Add(pages.AddChild("tips", BuildTips));
            }
        );
        for (var i = 1; i < tabs.Count; i++)
            tabs[i].Active = false;
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    public void SelectTab(int id)
    {
        if (!tabs[id].Active)
            SoundManager.instance.PlayFx("ui-next-tab");
        for (var i = 0; i < tabs.Count; i++)
            tabs[i].Active = i == id;
    }

    void OnPopupStateEnter(PopupId popup, string state)
    {
        if (popup == PopupId.Shop && state is UiPopup.ENTERED or UiPopup.EXITING)
            cg.Reveal(state == UiPopup.EXITING);
    }

    /// <summary>Adds the tips. Their texts come in pairs: a headline, and a line that explains it.</summary>
    static void BuildTips(SceneObject page)
    {
        string[] icons = ["nail", "ticket", "trophy", "power-bomb"];
        foreach (var (i, text) in DuelTable.Read().Locas.Index())
        {
            var row = i / 2;
            var isDetail = i % 2 == 1;
            var y = 110 - 72 * row;
            if (!isDetail)
                page.Picture(icons[row % icons.Length], 46, -228, y);
            var line = page.Read(new Words(text), isDetail ? 17 : 20, -186, y + (isDetail ? -14 : 13), align: 0)
                .Fit(440);
            if (isDetail)
                line.Tint = Palette.FadedPlum;
        }
    }
}
