/*
 * Draws one row for a mission group and tells the parent list where it belongs. The parent calls
 * Refresh on the rows, then sorts them by Section and Share. A click goes to the parent's
 * SelectItem, which calls SetSelected on the old and new rows.
 */
namespace Kettlorum.Game.Events;

/// <summary>A series of missions in the list. Its current mission is shown.</summary>
public sealed class PopupGlobalEventWelcomeMissionsItem : Component
{
    internal const float Height = 62;

    NineSprite bg_image = null!;
    Label txt_sublevel = null!;
    Label txt_title = null!;
    Label txt_progress = null!;
    Bar progress = null!;
    SceneObject img_check = null!;
    SceneObject barPlace = null!;

    public required PopupGlobalEventWelcomeMissions parent { get; init; }
    public required MissionGroupDTO m_group { get; init; }

    /// <summary>
    /// Looked up on each use, so Refresh shows whichever mission the group then returns.
    /// </summary>
    MissionDTO mission => m_group.GetCurrentMission();

    /// <summary>Progress of the current mission, from 0 to 1.</summary>
    internal float Share => (float)mission.objective_progress / mission.objective_target;

    /// <summary>Returns the id of the section to which the current mission belongs.</summary>
    internal string Section(string onItsWay, string done) =>
        !mission.active ? done
        : mission.objective_progress > 0 ? onItsWay
        : mission.group;

    protected override void Created()
    {
        const float BarWidth = 92;
        var half = Object.Size.X / 2;
        bg_image = Object.Nine("row", Object.Size.X, Height);
        txt_sublevel = Object.Picture(Pieces.Kit + "dot", 40, 32 - half).Display("", 18);
        // Positions count from the row's centre. In a row 508 wide, the title starts at -190 and
        // may take 268, ending at 78, which is 18 short of the bar.
        txt_title = Object.Read("", 18, 64 - half, align: 0).Fit(Object.Size.X - 64 - BarWidth - 84);
        barPlace = Object.AddChild("bar");
        barPlace.Size = new(BarWidth, 24);
        barPlace.X = half - 112;
        progress = barPlace.Add(new Bar(barPlace, BarKind.Butter, BarWidth, 24));
        txt_progress = Object.Display("", 16, half - 34);
        img_check = Object.Picture(Pieces.Kit + "check", 36, half - 34);
        Object.Add<Button>().Clicked += OnClick;
        // Comes last because it writes to the labels, bar and tick created above.
        Refresh();
    }

    internal void Refresh()
    {
        txt_sublevel.Words = $"{mission.sublevel}";
        txt_title.Text = $"{mission.GetTitle()}";
        txt_progress.Words = $"{mission.objective_progress}/{mission.objective_target}";
        progress.Share = Share;
        // The tick means that the target is reached, not that the reward is paid. An unpaid row
        // keeps its place among those in progress, where its share of 1 sorts it to the top.
        img_check.Active = mission.objective_progress == mission.objective_target;
        // A mission that asks for adverts only counts them, so it has no bar.
        txt_progress.Object.Active = !img_check.Active;
        barPlace.Active = !img_check.Active && !mission.IsAdvert;
    }

    internal void SetSelected(bool isSelected) => bg_image.Show(Pieces.Kit + (isSelected ? "row-active" : "row"));

    void OnClick()
    {
        SoundManager.instance.PlayFx("ui-click");
        parent.SelectItem(this, animated: true);
    }
}
