namespace Kettlorum.Game.Testing;

/// <summary>A cafe with everything built, open at once: no map and no day leads there. For tests, and for pages of the picture book.</summary>
public static class TestCafe
{
    /// <summary>A day that is only what its caller makes of it.</summary>
    public sealed class OpenDay : GenericLogic
    {
        /// <summary>What things on the floor have earned by themselves.</summary>
        public List<int> Earned { get; } = [];

        /// <summary>What the desks have told of each guest: how much of his patience was gone when he was asked, and what he was sold.</summary>
        public List<string> Desks { get; } = [];

        /// <summary>What a guest pays: for his dishes, for the combo, and as a tip.</summary>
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
            Desks.Add($"{id} had {string.Join(" and ", completion_list)}");
            return Pay;
        }
    }

    /// <summary>Begins as a player who has come as far as this day of a cafe and stands at its door. His caller chooses the scene.</summary>
    public static LevelManager.StageDTO Reach(StageId stage, int day)
    {
        Opening.Begin();
        Scenes.Find<ScreenPreBoot>()!.Object.Active = false; // The start-up would go on, and lead him to a map.
        PopupManager.instance.OnAddressableInit(static () => { });
        LevelManager.instance.Stage = stage;
        var cafe =
            LevelManager.instance.GetStage() ?? throw new InvalidOperationException($"There is no cafe '{stage}'.");
        cafe.Day = day;
        DLCManager.instance.dlc_res = CafeStock.Of(stage);
        return cafe;
    }

    /// <summary>Gives whoever has reached a day all that the earlier ones have brought, and makes his machines better.</summary>
    /// <param name="better">The level of each, by how many it has.</param>
    public static void Equip(StageId stage, Func<int, int> better)
    {
        HudBalanceMesh.instance.Init();
        SpotManager.instance.EvalPreviousGifts();
        ProductManager.instance.EvalPreviousGifts();
        SpotManager.instance.EvalDefaultRecipes();
        foreach (var spot in SpotManager.instance.GetItems(stage))
            if (spot.GetLevel(stage) > 0)
                spot.SetLevel(better(spot.levels.Count - 1), stage);
    }

    /// <summary>Opens a day that has a bonus, the board of which comes next.</summary>
    public static void OpenBoard(StageId stage, int day)
    {
        Reach(stage, day);
        RefillManager.instance.GetRefill(CurrencyId.Ingredients)?.CheckFull();
        HudBalanceMesh.instance.Init();
        ScreenGameLoader.FLAG_MINIGAME = true;
        Scenes.Load("GameLoader");
    }

    /// <param name="stage">Which.</param>
    /// <param name="level">Of all machines and attractions. Its decoration is one behind, for a cafe has one from the start.</param>
    /// <param name="change">Called before anything is built, when the managers are there.</param>
    /// <param name="guests">Guests come when the day runs.</param>
    public static OpenDay Open(StageId stage, int level, Action? change = null, bool guests = false) =>
        Open(stage, level, static cafe => cafe, change, guests);

    /// <summary>Opens a cafe whose furniture was changed for the test.</summary>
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
        DLCManager.instance.dlc_res = CafeStock.Of(
            furnish(CafeTable.Of(stage) ?? throw new InvalidOperationException($"Nobody has furnished '{stage}'."))
        );
        SceneObject.Build("seats", static root => root.Add(new PlayerManager { omni_player1 = OmniPlayer.Human }));
        var day = SceneObject.Build<OpenDay>("day", static root => root.Add(new OpenDay()));
        SceneObject.Build("floor", LevelFloor.Build);
        if (guests)
            SceneObject.Build("guests", LevelGuests.Build);
        return day;
    }
}
