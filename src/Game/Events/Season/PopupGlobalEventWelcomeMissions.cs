namespace Kettlorum.Game.Events;

/// <summary>
/// All missions of the season. Those in progress come first, with the most advanced at the top. Then come those that
/// can be started, grouped by where they take place, and finally the completed ones. The selected mission is shown
/// beside the list, with a mug that fills up.
/// </summary>
public sealed class PopupGlobalEventWelcomeMissions : Component
{
    const float Width = 548;
    const float Height = 436;
    const float DrinkSeconds = 1.2f;
    const string WIP = "WIP";
    const string COMPLETED = "COMPLETED";

    /// <summary>
    /// IDs and titles of the list's sections. All IDs except the first and the last are values of
    /// <c>MissionDTO.group</c>.
    /// </summary>
    static readonly (string Id, string Title)[] sections =
    [
        (WIP, "val22_ev_subtitle_1"),
        ("VALENTINES", "val22_ev_subtitle_2"),
        ("ANY", "val22_ev_subtitle_3"),
        ("PVP", "val22_ev_subtitle_4"),
        ("SOCIAL", "val22_ev_subtitle_5"),
        ("ANUNCIOS", "val22_ev_subtitle_6"),
        ("GACHA", "val22_ev_subtitle_7"),
        ("UPGRADES", "val22_ev_subtitle_8"),
        ("CUPBOARD", "val22_ev_subtitle_9"),
        (COMPLETED, "val22_ev_subtitle_10"),
    ];

    readonly Dictionary<string, SceneObject> dict_subtitles = [];
    readonly List<PopupGlobalEventWelcomeMissionsItem> items_missions = [];

    ScrollView scroll = null!;
    PopupGlobalEventWelcomeMissionsBox description_box = null!;
    PopupGlobalEventWelcomeMissionsItem selection = null!;

    public required PopupGlobalEventWelcomeMain window { get; init; }

    protected override void Created()
    {
        var container = Object.AddChild("list");
        container.Position = new(-239, 3);
        container.Size = new(Width, Height);
        new Box(container, Width).List(Height, Fill, spacing: 10).Get(out ScrollView view);
        scroll = view;
        var box = Object.AddChild("mission");
        box.Position = new(277, 3);
        description_box = box.Add(new PopupGlobalEventWelcomeMissionsBox { parent = this });
        Sort();
        SelectItem(animated: false);
    }

    void Fill(Box list)
    {
        foreach (var (id, title) in sections)
        {
            list.Piece(id, Width - 40, 30, heading => WriteHeading(heading, new(title))).Get(out SceneObject heading);
            dict_subtitles.Add(id, heading);
        }
        foreach (var group in LocalTracking.instance.GetAllMissionGroups().Values)
        {
            list.Piece(
                    $"mission {group.level}",
                    Width - 40,
                    PopupGlobalEventWelcomeMissionsItem.Height,
                    row => row.Add(new PopupGlobalEventWelcomeMissionsItem { parent = this, m_group = group })
                )
                .Get(out PopupGlobalEventWelcomeMissionsItem item);
            items_missions.Add(item);
        }
    }

    static void WriteHeading(SceneObject heading, Words title)
    {
        var left = -heading.Size.X / 2 + 4;
        var gap = 14;
        var label = heading.Read(title, 18, left, align: 0);
        label.Tint = Color.Hex(PopupGlobalEventWelcome.Look.Tones[1]);
        var from = left + label.PreferredSize.X + gap;
        var line = heading.AddChild("line");
        line.Size = new(heading.Size.X / 2 - from, 3);
        line.X = (from + heading.Size.X / 2) / 2;
        line.Add(new Fill(Color.Hex("#E3BC85")));
    }

    /// <summary>Sorts the headings and rows. They are moved, not rebuilt.</summary>
    void Sort()
    {
        var place = 0;
        foreach (var (id, heading) in dict_subtitles)
        {
            var rows = items_missions
                .Where(item => item.Section(WIP, COMPLETED) == id)
                .OrderByDescending(static item => item.Share)
                .ToList();
            heading.Active = rows.Count > 0;
            foreach (var element in rows.Select(static row => row.Object).Prepend(heading))
                element.SiblingIndex = place++;
        }
    }

    /// <summary>Selects the first mission in the list.</summary>
    void SelectItem(bool animated)
    {
        SelectItem(
            items_missions.MinBy(static item => item.Object.SiblingIndex)
                ?? throw new InvalidOperationException("The season has no missions, so none can be selected."),
            animated
        );
        scroll.NormalizedPosition = new(0, 1);
    }

    internal void SelectItem(PopupGlobalEventWelcomeMissionsItem item, bool animated)
    {
        if (selection is not null)
            selection.SetSelected(false);
        selection = item;
        item.SetSelected(true);
        description_box.SetData(item.m_group, animated);
    }

    internal void Refresh(bool gotoFirstItem, bool animated)
    {
        foreach (var item in items_missions)
            item.Refresh();
        Sort();
        if (gotoFirstItem)
            SelectItem(animated);
        else
            SelectItem(selection, animated);
        window.RefreshTabs();
    }

    /// <summary>
    /// How many completed missions haven't paid their reward yet, and how many tokens they pay together.
    /// </summary>
    internal (int Count, int Tokens) Claimable
    {
        get
        {
            var done = items_missions.SelectMany(static item => item.m_group.Ready).ToList();
            return (done.Count, done.Sum(static mission => mission.reward_value));
        }
    }

    /// <summary>
    /// Pays the rewards of all completed missions at once. They are paid and marked as paid in the same frame, and
    /// shown to the player afterwards.
    /// </summary>
    internal void Claim()
    {
        var tokens = items_missions.Sum(static item => item.m_group.ClaimAll());
        if (tokens == 0)
            return;
        HarvestEventManager.instance.Harvest(
            tokens,
            description_box.claim_pivot,
            0,
            canMulti: true,
            "none",
            isPay: true
        );
        SaveManager.instance.Save(saveCloud: false, "mission");
        SoundManager.instance.PlayFx("coin-cash");
        description_box.OnClaim();
        AfterReal(DrinkSeconds, () => Refresh(gotoFirstItem: true, animated: true));
    }
}
