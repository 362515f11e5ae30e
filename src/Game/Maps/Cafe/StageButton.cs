using static Kettlorum.Game.Stages.LevelManager.StageDTO;

namespace Kettlorum.Game.Maps;

/// <summary>
/// A cafe on the map. It follows the cafe through its life, from the empty plot to the opening, and a press takes the next step of it: buys it
/// (StageButton.Payments.cs), opens or enters it (StageButton.Taps.cs). What stands around it is the business of <see cref="UiStageButton"/>.
/// </summary>
public sealed partial class StageButton : Component
{
    const float Size = 130;

    readonly MapTable.Cafe place;
    LevelManager.StageDTO stage = null!;
    UiStageButton ui_stage_button = null!;

    /// <summary>What the player sees, which lags behind <see cref="LevelManager.StageDTO.GetStatus"/> by a second at most.</summary>
    StageStatus status;

    /// <summary>The cafe is changing before the player's eyes, and cannot be pressed.</summary>
    bool is_tweening;

    /// <summary>The cafe was decorated while nobody could see it.</summary>
    bool flag_warped;

    internal StageButton(MapTable.Cafe place, int pos_world, int stage_position)
    {
        this.place = place;
        this.pos_world = pos_world;
        this.stage_position = stage_position;
    }

    public StageId stage_id => place.Stage;
    internal StagePosition ChestSide => place.Chest;

    /// <summary>The map that it stands on, the page there, and its turn on that page.</summary>
    public int world_group { get; internal set; }
    public int pos_world { get; }
    public int stage_position { get; }

    /// <summary>The builders are gone, and a ribbon waits for the player.</summary>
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
            ?? throw new InvalidDataException($"map.json: there is no cafe '{stage_id}'.");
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

    /// <summary>The map is open at its page: it shows itself as it is.</summary>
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

    /// <summary>Shows the time left, once a second and whenever something was done here.</summary>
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
            if (!is_tweening && (voice != VoiceNow || isSaidNew != HasNewSeason))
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

    /// <summary>The package that is missing of a cafe that the player has. Null when all is here.</summary>
    DLCManager.DLCStageDTO? MissingPackage =>
        status != StageStatus.Closed
        && DLCManager.instance.GetDLC(stage_id) is { status: not DLCbaseDTO.Status.Downloaded } package
            ? package
            : null;

    /// <summary>Sends for them.</summary>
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

    /// <summary>The cafe was decorated to the last at once.</summary>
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
