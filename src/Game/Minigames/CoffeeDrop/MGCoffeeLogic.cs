namespace Kettlorum.Game.Minigames;

/// <summary>
/// The coffee game, a bonus before some days. The player drops coffee chips through a board, one at a time: each
/// collects what it touches, and ends in a mill that pays. This part runs the game, from the preview of the board until
/// the cafe opens. MGCoffeeLogic.Rewards.cs handles what the player wins, and <see cref="CoffeeScene"/> builds
/// everything else.
/// </summary>
public sealed partial class MGCoffeeLogic : GenericLogic
{
    const string Lives = "lives";
    const string Mini = "MINI";
    const float GoAfter = 3.5f;
    const float BeginAfter = 2;
    const float LeaveAfter = 3.5f;

    public static new MGCoffeeLogic instance => (MGCoffeeLogic)GenericLogic.instance;

    public required CoffeeReel coffee_reel;

    /// <summary>Holds the labels above the mills.</summary>
    public required SceneObject canvas_label;

    /// <summary>The boards. The index is the day's <see cref="LevelData.LevelDTO.BonusId"/>.</summary>
    public required IReadOnlyList<Template> fab_levels;

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage()
        ?? throw new InvalidOperationException("The coffee game can't start, because no cafe is selected.");

    static MGCoffeeHudManager Hud => MGCoffeeHudManager.instance;

    TrackerLogic Chips =>
        FindTracker(Lives)
        ?? throw new InvalidOperationException(
            "The coffee game can't count its chips, because it has no tracker 'lives'."
        );

    protected override void Created()
    {
        Init();
        coffee_reel.onCoffeChipDead = OnCoffeChipDead;
        coffee_reel.onFirstDrop = UseUpBonus;
        coffee_reel.SetPreview();
        var board = Cafe.GetLevel(-1)?.BonusId ?? 0;
        Object.AddChild("board", fab_levels[Math.Clamp(board, 0, fab_levels.Count - 1)]);
        CameraFollow.instance.getPlayer = coffee_reel.GetCoffee;
        if (CheckMod(out var times))
            Modify(times);
    }

    protected override void Started()
    {
        FollowArrivals();
        onGameRun += Reload;
        onGameStop += OnGameStop;
        CurtainManager.instance.onCurtainOpen += OnCurtainOpened;
        UpdateLives();
    }

    /// <summary>
    /// Marks the bonus as played, and uses up the modifier that gave extra chips. Called when the first chip drops. A
    /// player who leaves before that keeps both. A player who leaves later can't play this bonus again.
    /// </summary>
    static void UseUpBonus()
    {
        Cafe.SetBonusComplete(Cafe.Day);
        if (CheckMod(out var times))
            ModifiersManager.instance.ConsumeModifier(Mini, times);
        // The player drinks this coffee themselves, which counts for an achievement.
        AwardManager.instance.AddTrackCurrent(AwardTrackerId.DrankCoffee, 1, track: true);
    }

    /// <summary>True once the first chip has dropped. After that, the player can't play this bonus again.</summary>
    internal override bool HasEarned => Cafe.IsBonusComplete(Cafe.Day);

    internal override Words GoHomeCaption => HasEarned ? "exit_coffee" : base.GoHomeCaption;

    protected override void Destroyed()
    {
        base.Destroyed();
        onGameRun -= Reload;
        onGameStop -= OnGameStop;
        if (CurtainManager.Exists)
            CurtainManager.instance.onCurtainOpen -= OnCurtainOpened;
        coffee_reel.onCoffeChipDead = coffee_reel.onFirstDrop = null;
        CountAll();
    }

    void OnCurtainOpened()
    {
        CurtainManager.instance.onCurtainOpen -= OnCurtainOpened;
        Hud.ShowMessage("level-bonus");
        coffee_reel.StartPreview(() => CheckRunCondition("preview"));
        Object.Add<FastForwardOnPress>();
        After(GoAfter, ShowGo);
    }

    void ShowGo()
    {
        Hud.ShowMessage("go");
        After(BeginAfter, () => CheckRunCondition("message"));
    }

    /// <summary>Hangs the next chip on the reel.</summary>
    public void Reload()
    {
        Object.Get<FastForwardOnPress>()?.Remove();
        coffee_reel.Reload();
        AddTrackCurrent(Lives, 1);
        UpdateLives();
    }

    void UpdateLives() => Hud.hud_lives.SetLives((int)Chips.target - (int)Chips.current, animate: true);

    /// <summary>Called when a chip has been ground and removed.</summary>
    public void OnCoffeChipDead()
    {
        if (!Chips.IsComplete)
            Reload();
        else if (!TryOfferRevive())
            GameStop("");
    }

    void OnGameStop(string code)
    {
        Hud.ShowMessage("complete");
        Hud.ShowRewards(TotalWon);
        Object.Add<FastForwardOnPress>();
        SoundManager.instance.PlayFx("mini-complete");
        After(LeaveAfter, OpenCafe);
    }

    void OpenCafe()
    {
        CountAll();
        GameManager.instance.GotoScene(DayKind.Today.Scene);
        ReportRewards();
    }

    /// <summary>
    /// Returns true if the player has a modifier that gives extra chips. It's used up when the first chip drops.
    /// </summary>
    /// <param name="times">How many of these modifiers there are. All are used in the same game.</param>
    public static bool CheckMod(out int times)
    {
        times = ModifiersManager.instance.GetActiveModifier(Mini, out var mod) ? mod.dto.count : 0;
        return times > 0;
    }

    /// <summary>The number of extra chips that one modifier gives.</summary>
    public int extra_lives = 3;

    public void Modify(int times)
    {
        AddTrackTarget(Lives, times * extra_lives);
        MyLogger.LogWarning($"Total lives for this minigame level increased by {times * extra_lives}");
    }

    /// <summary>
    /// Always returns false. It's only called to ask whether machines may break, and this game has no machines.
    /// </summary>
    public override bool MayI(MayIId id) => false;
}
