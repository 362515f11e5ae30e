namespace Kettlorum.Game.Start;

/// <summary>
/// Creates the managers, which exist from the first scene to the last. Each has its own object, because a second
/// manager of the same type would destroy the whole object that it's on. Managers have to exist one frame before the
/// saves are loaded, so that they can register their callbacks.
/// </summary>
public static class Managers
{
    public static void Build()
    {
        // The two tables are read first, because a cafe can only open if both contain it.
        var spots = SpotTable.Read();
        var dishes = ProductTable.Read();
        CreateCore();
        CreateAccounts();
        CreateInterface();
        CreateStages();
        CreateEconomy(spots, dishes);
        CreateAppearance();
        CreateDay();
        CreateStore();
        CreateFoodtruck();
        CreateOnline();
        CreateEventsAndGames();
    }

    static void CreateCore()
    {
        Create(new SaveManager());
        Create(new LocalizationManager());
        Create(new LocalizationResourcesManager());
        Create(new Tracking());
        Create(new FPSsmartLimit { ScenesEvaluate = [.. DayKind.SceneNames, "StageMap"] });
        Create(new SoundManager());
        Create(new TimeManager());
        Create(new RealTimer());
    }

    static void CreateAccounts()
    {
        Create(new CloudServicesResolver());
        Create(new LoginManager(), new LoginModuleGamesService());
        Create(new AuthManager(), new AuthModuleGamesService());
        Create(new CloudManager(), new CloudModuleFunctions());
        Create(new ConnectionManager());
        Create(new DownloadManager());
        Create(new HostDownloadManager());
        Create(
            new DLCManager
            {
                list_dlc_stage = [.. CafeList.Playable.Select(static cafe => new DLCManager.DLCStageDTO(cafe))],
                modules = [new DLCManagerFoodtruck()],
            }
        );
        Create(new AwardManager());
        Create(new GameCenterManager());
        Create(new ExtraBundlesManager());
        Create(new SocialManager());
    }

    static void CreateInterface()
    {
        Create(
            new PopupManager
            {
                arr_popups = PopupTemplates.All,
                preload_main = PopupTemplates.OnMaps,
                preload_levelmap = PopupTemplates.OnMaps,
                preload_game = PopupTemplates.InDays,
            }
        );
        Create(new EveningManager());
        Create(new EnterKey());
        Create(new LoadingManager());
        SceneObject.Build(nameof(EffectsManager), LevelEffects.Build);
        Create(new GlobalEffectsManager { fab_effects = LevelEffects.OfEvents });
        Create(new CommonParticleManager());
        Create(new ParticleRewardManager());
        SceneObject.Build(nameof(HudBalanceMesh), BalanceStrip.Build);
        Create(new BitmapFactory());
        Create(
            new CurtainManager
            {
                screens_loading = ["StageLoader", "GameLoader"],
                screens_show_loading = [.. DayKind.SceneNames, "StageMap"],
            }
        );
        Create(new NavigationManager());
        Create(new GameManager());
        Window.CloseRequested = PopupExitApp.AskInDay;
        Create(new EscapeButton());
    }

    static void CreateStages()
    {
        Create(new LevelManager());
        Create(new RTFLevelManager());
    }

    static void CreateEconomy(List<SpotDTO> spots, List<ProductDTO> dishes)
    {
        Create(new BalanceManager());
        Create(new VoucherManager());
        Create(new RefillManager());
        Create(new SpotManager { items = spots });
        Create(new ProductManager { items = dishes });
        Create(new ProductChartManager());
        Create(new SkillManager { items = SkillTable.Read() });
        Create(new BuffManager());
        Create(new GlobalBuffManager());
        Create(new GenderManager());
        Create(new IngredientManager());
        Create(new EmpowerManager());
        Create(new RecollectManager());
        Create(new AdviseManager());
        Create(new PrizeManager());
        Create(new DailyLoginManager());
        Create(new ShopManager());
    }

    static void CreateAppearance()
    {
        Create(new OutfitManager());
        Create(new DanceManager());
        Create(new OutfitCatalogManager());
        Create(new DecosManager());
        Create(new PlaceholderManager2());
        Create(new AddressableSuitsManager());
        Create(new SuitsCustomerManager());
        Create(new PlaceholderCustomerManager());
    }

    static void CreateDay()
    {
        Create(new PowerUpManager());
    }

    static void CreateStore()
    {
        Create(new PurchaseManager());
        Create(new PurchaseDemandManager());
        Create(new SoftPurchaseManager());
        Create(new BMPurchaseManager());
        Create(new MallerManager());
        Create(new TimedPromoManager());
        Create(new FlashDealManager());
        Create(new BlackFridayManager());
        Create(new ExtraOfferManager());
        Create(new VipPassManager());
        Create(new AdsManager());
        Create(new AdsPurchaseManager());
        Create(new InterstitialManager());
    }

    static void CreateFoodtruck()
    {
        Create(new FoodtruckManager());
        Create(new LevelManagerFoodtruck());
        Create(new FoodtruckEventController());
        Create(new FoodtruckTimerEventController());
        Create(new FoodtruckProgressController());
        Create(new FoodtruckAwardController());
        Create(new FoodtruckTrophyManager());
        Create(new FoodtruckPriceMachinesController());
        Create(new FoodtruckDifficultyController());
    }

    static void CreateOnline()
    {
        Create(new Reports());
        Create(new VS_SaveSystem());
        Create(new RTF_SaveSystem());
        Create(new FTR_SaveSystem());
        Create(new Invite_SaveSystem());
        Create(new SelfieProfile());
    }

    static void CreateEventsAndGames()
    {
        Create(new GlobalEventManager());
        Create(new TokenEventManager());
        Create(new HarvestEventManager());
        Create(new ModifiersManager());
        Create(new LocalTracking());
        Create(new TimerEventManager());
        Create(new RepetitiveEventManager());
        Create(new RecurrentEventManager());
        Create(new LocalEventManager());
        Create(new Valentine26EventManager());
        Create(new GachaManager());
        Create(new MiniGameManager());
        Create(new MemoryGameManager());
        Create(new PokerGameManager());
        Create(new GardenGameManager());
        Create(new MergeGeneratorManager { default_collection = MergeTable.Generators });
        Create(new MergeProductManager { default_collection = MergeTable.Products });
        Create(new MergeGameManager());
        Create(new BillboardManager());
        Create(new EventPurchaseManager());
        Create(new GuideManager { elements = GuideTable.All });
        Create(new NotificationManager());
    }

    static void Create(Component manager, params ReadOnlySpan<Component> helpers)
    {
        Component[] components = [manager, .. helpers];
        SceneObject.Build(manager.GetType().Name, root => Array.ForEach(components, component => root.Add(component)));
    }
}
