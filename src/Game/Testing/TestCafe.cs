namespace Kettlorum.Game.Testing;

/// <summary>
/// Opens a cafe directly, without the maps and popups that normally lead there. For tests and for the picture book.
/// </summary>
public static class TestCafe
{
    /// <summary>A day without any game logic of its own, so that the test decides what happens.</summary>
    public sealed class OpenDay : GenericLogic
    {
        /// <summary>The payments from attractions and other objects that earn money without an order.</summary>
        public List<int> Earned { get; } = [];

        /// <summary>
        /// What the desks reported: how much of each guest's patience was gone when the order was taken, what was sold,
        /// and which guests left angry.
        /// </summary>
        public List<string> Desks { get; } = [];

        /// <summary>What each guest pays: for the dishes, for the combo, and as a tip.</summary>
        public int[] Pay { get; set; } = [5, 0, 0];

        public int GuestsCame => (int)(FindTracker("spawn-customers")?.current ?? 0);
        public int GuestsLeft => (int)(FindTracker("attend-customers")?.current ?? 0);

        protected override void Created()
        {
            trackers =
            [
                new() { id = "spawn-customers", target = 999 },
                new() { id = "attend-customers", target = 999 },
            ];
            combos = [new() { id = ComboId.AttendCustomer, time = 8 }];
            Init();
        }

        public override bool MayI(MayIId id) => true;

        public override void CollectOther(int price, OmniPlayer omniPlayer) => Earned.Add(price);

        public override int CollectTakeOrderBonus(int id, float t, OmniPlayer omniPlayer)
        {
            Desks.Add($"{id} asked at {t:0.0}");
            return 1;
        }

        public override int[] CollectDesk(int id, string[] completion_list, OmniPlayer omniPlayer, Parameters? pars)
        {
            var extra = pars?.GetInt("empower-bonus") is > 0 and var coins ? $" with spices for {coins}" : "";
            Desks.Add($"{id} had {string.Join(" and ", completion_list)}{extra}");
            return Pay;
        }

        public override void SyncCollectRecorded(int id, OmniPlayer omniPlayer) => Desks.Add($"{id} left angry");
    }

    /// <summary>
    /// Starts the game for a player who has reached this day, and selects the day. The caller has to load a scene.
    /// </summary>
    public static LevelManager.StageDTO StartAtDay(StageId stage, int day)
    {
        Opening.Begin();
        Scenes.Find<ScreenPreBoot>()!.Object.Active = false; // Otherwise the start-up would continue to a map.
        PopupManager.instance.OnAddressableInit(static () => { });
        LevelManager.instance.Stage = stage;
        var cafe =
            LevelManager.instance.GetStage() ?? throw new InvalidOperationException($"There is no cafe '{stage}'.");
        cafe.Day = day;
        DLCManager.instance.dlc_res = CafeResources.Of(stage);
        return cafe;
    }

    /// <summary>
    /// Gives the player everything that earlier days would have brought, and upgrades the machines. This needs a
    /// running game, so call <see cref="StartAtDay"/> first.
    /// </summary>
    /// <param name="chooseLevel">Returns the level of an item, given its highest level.</param>
    public static void Equip(StageId stage, Func<int, int> chooseLevel)
    {
        HudBalanceMesh.instance.Init();
        SpotManager.instance.EvalPreviousGifts();
        ProductManager.instance.EvalPreviousGifts();
        SpotManager.instance.EvalDefaultRecipes();
        foreach (var spot in SpotManager.instance.GetItems(stage))
            if (spot.GetLevel(stage) > 0)
                spot.SetLevel(chooseLevel(spot.levels.Count - 1), stage);
    }

    /// <summary>Starts a day that has a bonus. The bonus game opens first.</summary>
    public static void OpenBoard(StageId stage, int day)
    {
        StartAtDay(stage, day);
        RefillManager.instance.GetRefill(CurrencyId.Ingredients)?.CheckFull();
        HudBalanceMesh.instance.Init();
        ScreenGameLoader.FLAG_MINIGAME = true;
        Scenes.Load("GameLoader");
    }

    /// <param name="level">
    /// The level of all machines and attractions. The decorations are one level lower, because every cafe starts with
    /// their first level.
    /// </param>
    /// <param name="change">Called before the cafe is built, when all managers exist.</param>
    /// <param name="guests">If true, guests arrive once the day is running.</param>
    public static OpenDay Open(StageId stage, int level, Action? change = null, bool guests = false) =>
        Open(stage, level, static cafe => cafe, change, guests);

    /// <summary>Opens a cafe after changing its furniture.</summary>
    internal static OpenDay Open(
        StageId stage,
        int level,
        Func<CafeTable, CafeTable> furnish,
        Action? change = null,
        bool guests = false
    )
    {
        Opening.SetLayers();
        Managers.Build();
        LevelManager.instance.Stage = stage;
        foreach (var spot in SpotManager.instance.GetItems(stage))
            spot.SetLevel(level, stage);
        SpotManager.instance.GetItem($"Beauty{stage}")?.SetLevel(level - 1, stage);
        foreach (var dish in ProductManager.instance.GetItems(stage))
            dish.SetLevel(1, stage);
        OmniPlayer.Human.menu_for_kitchen = [.. ProductManager.instance.GetItems(stage).Select(static dish => dish.Id)];
        OmniPlayer.Human.menu_for_sale =
        [
            .. ProductManager
                .instance.GetItems(stage)
                .Where(static dish => dish.levels[^1].price > 0)
                .Select(static dish => dish.Id),
        ];
        change?.Invoke();
        DLCManager.instance.dlc_res = CafeResources.Of(
            furnish(
                CafeTable.Of(stage)
                    ?? throw new InvalidOperationException($"The cafe '{stage}' has no table in content/cafes.")
            )
        );
        SceneObject.Build("seats", static root => root.Add(new PlayerManager { omni_player1 = OmniPlayer.Human }));
        var day = SceneObject.Build<OpenDay>("day", static root => root.Add(new OpenDay()));
        SceneObject.Build("floor", LevelFloor.Build);
        if (guests)
            SceneObject.Build("guests", LevelGuests.Build);
        return day;
    }
}
