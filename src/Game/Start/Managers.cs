namespace Kettlorum.Game.Start;

/// <summary>
/// Creates the managers, which exist from the first scene to the last. Each has its own object, because a second
/// manager of the same type would destroy the whole object that it's on. All managers need one frame before the saves
/// are loaded, because that's when they register their callbacks.
/// </summary>
public static class Managers
{
    public static void Build()
    {
        // These come first, because a cafe can only open if both tables contain it.
        var (spots, dishes) = (SpotTable.Read(), ProductTable.Read());
        HireCore();
        HireAccounts();
        HireInterface();
        HireStages();
        HireEconomy(spots, dishes);
        HireAppearance();
        HireDay();
        HireStore();
        HireFoodtruck();
        HireOnline();
        HireEventsAndGames();
    }

    static void HireCore()
    {
        Hire(new SaveManager());
        Hire(new LocalizationManager());
        Hire(new LocalizationResourcesManager());
        Hire(new Tracking());
        Hire(new FPSsmartLimit { ScenesEvaluate = [.. DayKind.SceneNames, "StageMap"] });
        Hire(new SoundManager());
        Hire(new TimeManager());
        Hire(new RealTimer());
    }

    static void HireAccounts()
    {
        Hire(new CloudServicesResolver());
        Hire(new LoginManager(), new LoginModuleGamesService());
        Hire(new AuthManager(), new AuthModuleGamesService());
        Hire(new CloudManager(), new CloudModuleFunctions());
        Hire(new ConnectionManager());
        Hire(new DownloadManager());
        Hire(new HostDownloadManager());
        Hire(
            new DLCManager
            {
                list_dlc_stage = [.. Kitchens.Whole.Select(static cafe => new DLCManager.DLCStageDTO(cafe))],
                modules = [new DLCManagerFoodtruck()],
            }
        );
        Hire(new AwardManager());
        Hire(new GameCenterManager());
        Hire(new ExtraBundlesManager());
        Hire(new SocialManager());
    }

    static void HireInterface()
    {
        Hire(
            new PopupManager
            {
                arr_popups = PopupTemplates.All,
                preload_main = PopupTemplates.OnMaps,
                preload_levelmap = PopupTemplates.OnMaps,
                preload_game = PopupTemplates.InDays,
            }
        );
        Hire(new EveningManager());
        Hire(new EnterKey());
        Hire(new LoadingManager());
        SceneObject.Build(nameof(EffectsManager), LevelEffects.Build);
        Hire(new GlobalEffectsManager { fab_effects = LevelEffects.OfEvents });
        Hire(new CommonParticleManager());
        Hire(new ParticleRewardManager());
        SceneObject.Build(nameof(HudBalanceMesh), BalanceStrip.Build);
        Hire(new BitmapFactory());
        Hire(
            new CurtainManager
            {
                screens_loading = ["StageLoader", "GameLoader"],
                screens_show_loading = [.. DayKind.SceneNames, "StageMap"],
            }
        );
        Hire(new NavigationManager());
        Hire(new GameManager());
        Window.CloseAsked = PopupExitApp.AskInDay;
        Hire(new WayOut());
    }

    static void HireStages()
    {
        Hire(new LevelManager());
        Hire(new RTFLevelManager());
    }

    static void HireEconomy(List<SpotDTO> spots, List<ProductDTO> dishes)
    {
        Hire(new BalanceManager());
        Hire(new VoucherManager());
        Hire(new RefillManager());
        Hire(new SpotManager { items = spots });
        Hire(new ProductManager { items = dishes });
        Hire(new ProductChartManager());
        Hire(new SkillManager { items = SkillTable.Read() });
        Hire(new BuffManager());
        Hire(new GlobalBuffManager());
        Hire(new GenderManager());
        Hire(new IngredientManager());
        Hire(new EmpowerManager());
        Hire(new RecollectManager());
        Hire(new AdviseManager());
        Hire(new PrizeManager());
        Hire(new DailyLoginManager());
        Hire(new ShopManager());
    }

    static void HireAppearance()
    {
        Hire(new OutfitManager());
        Hire(new DanceManager());
        Hire(new OutfitCatalogManager());
        Hire(new DecosManager());
        Hire(new PlaceholderManager2());
        Hire(new AddressableSuitsManager());
        Hire(new SuitsCustomerManager());
        Hire(new PlaceholderCustomerManager());
    }

    static void HireDay()
    {
        Hire(new PowerUpManager());
    }

    static void HireStore()
    {
        Hire(new PurchaseManager());
        Hire(new PurchaseDemandManager());
        Hire(new SoftPurchaseManager());
        Hire(new BMPurchaseManager());
        Hire(new MallerManager());
        Hire(new TimedPromoManager());
        Hire(new FlashDealManager());
        Hire(new BlackFridayManager());
        Hire(new ExtraOfferManager());
        Hire(new VipPassManager());
        Hire(new AdsManager());
        Hire(new AdsPurchaseManager());
        Hire(new InterstitialManager());
    }

    static void HireFoodtruck()
    {
        Hire(new FoodtruckManager());
        Hire(new LevelManagerFoodtruck());
        Hire(new FoodtruckEventController());
        Hire(new FoodtruckTimerEventController());
        Hire(new FoodtruckProgressController());
        Hire(new FoodtruckAwardController());
        Hire(new FoodtruckTrophyManager());
        Hire(new FoodtruckPriceMachinesController());
        Hire(new FoodtruckDifficultyController());
    }

    static void HireOnline()
    {
        Hire(new Reports());
        Hire(new VS_SaveSystem());
        Hire(new RTF_SaveSystem());
        Hire(new FTR_SaveSystem());
        Hire(new Invite_SaveSystem());
        Hire(new SelfieProfile());
    }

    static void HireEventsAndGames()
    {
        Hire(new GlobalEventManager());
        Hire(new TokenEventManager());
        Hire(new HarvestEventManager());
        Hire(new ModifiersManager());
        Hire(new LocalTracking());
        Hire(new TimerEventManager());
        Hire(new RepetitiveEventManager());
        Hire(new RecurrentEventManager());
        Hire(new LocalEventManager());
        Hire(new Valentine26EventManager());
        Hire(new GachaManager());
        Hire(new MiniGameManager());
        Hire(new MemoryGameManager());
        Hire(new PokerGameManager());
        Hire(new GardenGameManager());
        Hire(new MergeGeneratorManager { default_collection = MergeTable.Generators });
        Hire(new MergeProductManager { default_collection = MergeTable.Products });
        Hire(new MergeGameManager());
        Hire(new BillboardManager());
        Hire(new EventPurchaseManager());
        Hire(new GuideManager { elements = GuideTable.All });
        Hire(new NotificationManager());
    }

    static void Hire(Component manager, params ReadOnlySpan<Component> helpers)
    {
        Component[] all = [manager, .. helpers];
        SceneObject.Build(manager.GetType().Name, root => Array.ForEach(all, part => root.Add(part)));
    }
}
