namespace Kettlorum.Game.Minigames;

/// <summary>
/// A bonus before some days. The player drops coffee chips through a board, one at a time: each collects what it touches and ends in a
/// mill that pays. This leads from the first look at the board to the open cafe; what is won is handled in MGCoffeeLogic.Rewards.cs, and
/// <see cref="CoffeeScene"/> tells who else is there.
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

    /// <summary>The signs over the mills.</summary>
    public required SceneObject canvas_label;

    /// <summary>The boards, by the day's <see cref="LevelData.LevelDTO.BonusId"/>.</summary>
    public required IReadOnlyList<Template> fab_levels;

    static LevelManager.StageDTO Cafe =>
        LevelManager.instance.GetStage() ?? throw new InvalidOperationException("Coffee is dropped in no cafe.");

    static MGCoffeeHudManager Hud => MGCoffeeHudManager.instance;

    TrackerLogic Chips => FindTracker(Lives) ?? throw new InvalidOperationException("Nobody counts the chips.");

    protected override void Created()
    {
        Init();
        coffee_reel.onCoffeChipDead = OnCoffeChipDead;
        coffee_reel.onFirstDrop = CountBonus;
        coffee_reel.SetPreview();
        var board = Cafe.GetLevel(-1)?.BonusId ?? 0;
        Object.Child("board", fab_levels[Math.Clamp(board, 0, fab_levels.Count - 1)]);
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
    /// Whoever leaves early has had his bonus, too. Whoever has a power cut before his first chip falls finds it again, and the present that brought
    /// him more chips.
    /// </summary>
    static void CountBonus()
    {
        Cafe.SetBonusComplete(Cafe.Day);
        if (CheckMod(out var times))
            ModifiersManager.instance.ConsumeModifier(Mini, times);
        // The cup that is filled here is his own.
        AwardManager.instance.AddTrackCurrent(AwardTrackerId.DrankCoffee, 1, track: true);
    }

    /// <summary>The bonus has begun, and does not come again.</summary>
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
        Object.Add<Hurry>();
        After(GoAfter, ShowGo);
    }

    void ShowGo()
    {
        Hud.ShowMessage("go");
        After(BeginAfter, () => CheckRunCondition("message"));
    }

    /// <summary>The next chip.</summary>
    public void Reload()
    {
        Object.Get<Hurry>()?.Remove();
        coffee_reel.Reload();
        AddTrackCurrent(Lives, 1);
        UpdateLives();
    }

    void UpdateLives() => Hud.hud_lives.SetLives((int)Chips.target - (int)Chips.current, animate: true);

    /// <summary>A chip has gone its way.</summary>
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
        Hud.ShowSum(Sum);
        Object.Add<Hurry>();
        SoundManager.instance.PlayFx("mini-complete");
        After(LeaveAfter, OpenCafe);
    }

    void OpenCafe()
    {
        CountAll();
        GameManager.instance.GotoScene(DayKind.Today.Scene);
        TellBooks();
    }

    /// <summary>A present that is used up in one game, at the first drop: more chips, for each of its uses.</summary>
    public static bool CheckMod(out int times)
    {
        times = ModifiersManager.instance.GetActiveModifier(Mini, out var mod) ? mod.dto.count : 0;
        return times > 0;
    }

    /// <summary>Chips for each use of the present.</summary>
    public int extra_lives = 3;

    public void Modify(int times)
    {
        AddTrackTarget(Lives, times * extra_lives);
        MyLogger.LogWarning($"Total lives for this minigame level increased by {times * extra_lives}");
    }

    /// <summary>Nothing here asks for leave.</summary>
    public override bool MayI(MayIId id) => false;
}
