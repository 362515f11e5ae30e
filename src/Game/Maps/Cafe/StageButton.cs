using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Maps;

/// <summary>
/// A cafe on the map, in any state from an empty plot to an open cafe. Depending on the state, pressing it buys the
/// cafe (StageButton.Payments.cs), or opens or enters it (StageButton.Taps.cs). The signs around the cafe are a
/// <see cref="UiStageButton"/>.
/// </summary>
public sealed partial class StageButton : Component
{
    const float Size = 130;

    readonly MapTable.Cafe place;
    LevelManager.StageDTO stage = null!;
    UiStageButton ui_stage_button = null!;

    /// <summary>
    /// The state that the player sees. It follows <see cref="LevelManager.StageDTO.GetStatus"/> within a second.
    /// </summary>
    StageStatus status;

    /// <summary>True while the cafe is changing its state. Meanwhile, it can't be pressed.</summary>
    bool is_tweening;

    /// <summary>
    /// True if the cafe reached its last decoration level while it wasn't open. The effect that celebrates this is
    /// shown as soon as the cafe opens.
    /// </summary>
    bool flag_warped;

    internal StageButton(MapTable.Cafe place, int pos_world, int stage_position)
    {
        this.place = place;
        this.pos_world = pos_world;
        this.stage_position = stage_position;
    }

    public StageId stage_id => place.Stage;
    internal StagePosition ChestSide => place.Chest;

    /// <summary>The number of the map that the cafe is on.</summary>
    public int world_group { get; internal set; }

    /// <summary>The number of the page that the cafe is on.</summary>
    public int pos_world { get; }

    /// <summary>The cafe's index among the cafes on its page.</summary>
    public int stage_position { get; }

    /// <summary>True if the construction has finished, so that the player can open the cafe.</summary>
    internal bool IsReady => stage.GetStatus is StageStatus.Opening or StageStatus.Refurbished;

    static ScreenStageMap Screen => ScreenStageMap.instance;

    internal void Build(SceneObject root)
    {
        root.Size = new(Size);
        root.Add(this);
        ui_stage_button = root.Add(new UiStageButton { stage_button = this });
    }

    protected override void Created()
    {
        stage =
            LevelManager.instance.GetStage(stage_id)
            ?? throw new InvalidDataException($"The map lists cafe '{stage_id}', but stages.json doesn't.");
        BuildFace();
    }

    protected override void Started()
    {
        LevelManager.instance.onTick += UpdateTime;
        LevelManager.instance.onWarpRefurbish += OnWarpRefurbish;
        Valentine.onKeyUsed += RedrawRestaurant;
        Screen.onChangeWorld += OnChangePage;
        WorldScrollRect.instance.onPostSwitchWorld += OnPostChangeWorld;
    }

    protected override void Destroyed()
    {
        if (Valentine26EventManager.Exists)
            Valentine.onKeyUsed -= RedrawRestaurant;
        if (!LevelManager.Exists)
            return;
        LevelManager.instance.onTick -= UpdateTime;
        LevelManager.instance.onWarpRefurbish -= OnWarpRefurbish;
    }

    /// <summary>Shows the cafe in its current state. Called when the map has been created.</summary>
    public void SetStage()
    {
        UpdateStatus(stage.GetStatus);
        ShowIfNear(Screen.MapWorld.stage_scroll.World);
    }

    void UpdateStatus(StageStatus now)
    {
        status = now;
        UpdateUI();
        RedrawRestaurant();
        if (now != StageStatus.Open || !flag_warped)
            return;
        flag_warped = false;
        ShowParticlePoof();
    }

    /// <summary>
    /// Updates the cafe's state and the time left. Called once a second, and after each action of this class that
    /// changes the cafe.
    /// </summary>
    public void UpdateTime()
    {
        var now = stage.GetStatus;
        if (now == StageStatus.Building && GameConfig.InstantOpenCafe())
        {
            stage.Accelerate();
            now = stage.GetStatus;
        }
        if (now != status && !is_tweening)
            Change(now);
        else
        {
            UpdateUI();
            if (!is_tweening && (emphasis != CurrentEmphasis || hasNewSign != HasNewSeason))
                RedrawRestaurant();
        }
    }

    void UpdateUI()
    {
        if (MissingPackage is { } package)
        {
            ui_stage_button.UpdateDownloadStatus(package);
            return;
        }
        switch (status)
        {
            case StageStatus.Open:
                ui_stage_button.UpdateStatusOpen(stage);
                break;
            case StageStatus.Closed:
                ui_stage_button.UpdateStatusClosed(stage, stage.unlock_price);
                break;
            case StageStatus.Building:
                ui_stage_button.UpdateStatusBuilding(BuildingPrice, stage.GetETA());
                break;
            case StageStatus.Refurbising:
                ui_stage_button.UpdateStatusRefurbishing(stage.accel_refurbish_price, stage.GetRefurbishETA());
                break;
            case StageStatus.Opening:
                ui_stage_button.UpdateStatusOpening();
                break;
            case StageStatus.Refurbished:
                ui_stage_button.UpdateStatusRefurbished();
                break;
        }
    }

    /// <summary>
    /// The package that the player still has to download before they can use a cafe that they own. Null if nothing is
    /// missing.
    /// </summary>
    DLCManager.DLCStageDTO? MissingPackage =>
        status != StageStatus.Closed
        && DLCManager.instance.GetDLC(stage_id) is { status: not DLCbaseDTO.Status.Downloaded } package
            ? package
            : null;

    /// <summary>Starts to download the missing package.</summary>
    public void OnClickDLC()
    {
        Pieces.Click();
        MissingPackage?.DownloadData();
        UpdateUI();
    }

    protected override void Step()
    {
        if (MissingPackage is { status: DLCbaseDTO.Status.Downloading })
            UpdateUI();
    }

    /// <summary>
    /// Called when a cafe has reached its last decoration level immediately, without waiting for the decorators.
    /// </summary>
    void OnWarpRefurbish(StageId stage_id)
    {
        if (stage_id != this.stage_id)
            return;
        if (status == StageStatus.Open)
        {
            RedrawRestaurant();
            ShowParticlePoof();
        }
        else
            flag_warped = true;
    }
}
