namespace Kettlorum.Game.Interface;

/// <remarks>
/// What each phase of the start-up does. The work is spread over several frames, so that the progress bar keeps moving.
/// Every service calls back, even if it has failed, and the start-up continues either way.
/// </remarks>
public sealed partial class GameManager
{
    /// <summary>
    /// The longest time to wait for the first adverts, in seconds. If they arrive earlier, the start-up continues
    /// immediately.
    /// </summary>
    const float MaxAdsSeconds = 3;

    IEnumerator<object?> RunPhase(BootPhase phase) =>
        phase switch
        {
            BootPhase.PreLoadLocalization => LoadTexts(),
            BootPhase.Localization => LoadPicturesWithWords(),
            BootPhase.Authenticate1 => SignInToGames(),
            BootPhase.Authenticate2 => SignInToServer(),
            BootPhase.Data => LoadSaves(),
            BootPhase.Purchasing => OpenStore(),
            BootPhase.Resources1 => FetchBundles(),
            BootPhase.Resources2 => LoadPopups(),
            BootPhase.Ads => StartAdverts(),
            BootPhase.PostQueue => PlanNotifications(),
            BootPhase.Complete => Finish(),
            _ => throw new ArgumentOutOfRangeException(
                nameof(phase),
                phase,
                "The start-up has no work for this phase."
            ),
        };

    IEnumerator<object?> LoadTexts()
    {
        MainThreadDispatcher.EnsureExists();
        yield return null;
        LocalizationManager.instance.Load(NextPhaseInNextFrame);
    }

    IEnumerator<object?> LoadPicturesWithWords()
    {
        TrackingAnalManager.Instance.Init();
        yield return null;
        LocalizationResourcesManager.instance.Load(
            LocalizationManager.instance.GetSystemLanguage(),
            NextPhaseInNextFrame
        );
    }

    IEnumerator<object?> SignInToGames()
    {
        LoginController.FirstLogin(_ => NextPhaseInNextFrame());
        yield break;
    }

    IEnumerator<object?> SignInToServer()
    {
        LoginController.FirstAuth((_, _) => NextPhaseInNextFrame());
        yield return null;
        SocialManager.instance.Init();
    }

    IEnumerator<object?> LoadSaves()
    {
        SaveManager.instance.onLoadDataFailed += OnLoadDataFailed;
        yield return null;
        // The callback stays registered, so it's also called when the saves are loaded again after a reset.
        if (SaveManager.FIRST_LOAD)
            SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 4);
        yield return null;
        SaveManager.instance.Load(0);
    }

    void OnLoadData()
    {
        SaveManager.FIRST_LOAD = false;
        SaveManager.instance.onLoadDataFailed -= OnLoadDataFailed;
        CollectFirstSkins();
        NextPhaseInNextFrame();
    }

    void OnLoadDataFailed(string error_msg)
    {
        SaveManager.instance.onLoadDataFailed -= OnLoadDataFailed;
        NextPhase(success: false, error_msg);
    }

    /// <summary>
    /// Gives the player the first skin colours, which every cook can choose from the start, and makes sure that they
    /// aren't shown as new. Only the last colour triggers a save.
    /// </summary>
    static void CollectFirstSkins()
    {
        const int Count = 6;
        foreach (
            var (slot, name) in new[]
            {
                (OutfitManager.OutfitId.Skin_Boy, "skin_boy"),
                (OutfitManager.OutfitId.Skin_Girl, "skin_girl"),
            }
        )
        {
            var category = OutfitManager.instance.GetItem(slot)!;
            var isFirstTime = category.GetSelection($"{name}_{Count:00}") is { IsCollected: false };
            for (var i = 1; i <= Count; i++)
                OutfitManager.instance.Collect(slot, $"{name}_{i:00}", save: i == Count);
            if (isFirstTime)
                category.SetOutfitsVistos();
        }
    }

    IEnumerator<object?> OpenStore()
    {
        PurchaseManager.instance.Init();
        yield return null;
        Tracking.instance.Init();
        yield return null;
        NextPhaseInNextFrame();
    }

    IEnumerator<object?> FetchBundles()
    {
        DLCManager.instance.Init(static () => { });
        yield return null;
        ExtraBundlesManager.instance.Init();
        yield return null;
        // Assets that are loaded by key are installed with the game, so they need no preparation.
        yield return null;
        AddressableSuitsManager.instance.OnAddressableInit();
        NextPhaseInNextFrame();
    }

    IEnumerator<object?> LoadPopups()
    {
        PopupManager.instance.OnAddressableInit(NextPhaseInNextFrame);
        yield break;
    }

    IEnumerator<object?> StartAdverts()
    {
        AdsLogicManager.Init();
        yield return null;
        AdsManager.instance.Init();
        for (var left = MaxAdsSeconds; AdsManager.instance.IsFetching && left > 0; left -= Time.RealDelta)
            yield return null;
        NextPhaseInNextFrame();
    }

    IEnumerator<object?> PlanNotifications()
    {
        NotificationManager.instance.Init();
        yield return null;
        NotificationManager.instance.PushNotifications();
        yield return null;
        if (AuthManager.instance.authUser is { UserId.Length: > 0, DisplayName.Length: > 0 } user)
            TrackingAnalManager.Instance.SetUserProfile(user.UserId, user.DisplayName);
        yield return null;
        TrackingAnalManager.Instance.AfterInit();
        yield return null;
        yield return null;
        NextPhaseInNextFrame();
    }

    IEnumerator<object?> Finish()
    {
        yield return null;
        OnComplete();
    }
}
