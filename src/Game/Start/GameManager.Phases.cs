namespace Kettlorum.Game.Interface;

/// <remarks>
/// What each phase of the start-up does, one thing a frame, so that the bar keeps moving. Services answer every request, failures
/// included; whatever they say, the start-up goes on.
/// </remarks>
public sealed partial class GameManager
{
    /// <summary>Seconds that the adverts get to fetch their first one. Nobody waits for those that have answered.</summary>
    const float AdsPatience = 3;

    IEnumerator<object?> WorkOf(BootPhase phase) =>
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
            _ => throw new ArgumentOutOfRangeException(nameof(phase), phase, "The start-up has no such phase."),
        };

    IEnumerator<object?> LoadTexts()
    {
        MainThreadDispatcher.EnsureExists();
        yield return null;
        LocalizationManager.instance.Load(GoOn);
    }

    IEnumerator<object?> LoadPicturesWithWords()
    {
        TrackingAnalManager.Instance.Init();
        yield return null;
        LocalizationResourcesManager.instance.Load(LocalizationManager.instance.GetSystemLanguage(), GoOn);
    }

    IEnumerator<object?> SignInToGames()
    {
        LoginController.FirstLogin(_ => GoOn());
        yield break;
    }

    IEnumerator<object?> SignInToServer()
    {
        LoginController.FirstAuth((_, _) => GoOn());
        yield return null;
        SocialManager.instance.Init();
    }

    IEnumerator<object?> LoadSaves()
    {
        SaveManager.instance.onLoadDataFailed += OnLoadDataFailed;
        yield return null;
        // It stays registered, and so is also called when the saves are loaded again after a reset.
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
        GoOn();
    }

    void OnLoadDataFailed(string error_msg)
    {
        SaveManager.instance.onLoadDataFailed -= OnLoadDataFailed;
        NextPhase(success: false, error_msg);
    }

    /// <summary>Every cook can choose among these from the start, so they are no news. They are noted together, with the last.</summary>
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
            var closet = OutfitManager.instance.GetItem(slot)!;
            var isNewcomer = closet.GetSelection($"{name}_{Count:00}") is { IsCollected: false };
            for (var i = 1; i <= Count; i++)
                OutfitManager.instance.Collect(slot, $"{name}_{i:00}", save: i == Count);
            if (isNewcomer)
                closet.SetOutfitsVistos();
        }
    }

    IEnumerator<object?> OpenStore()
    {
        PurchaseManager.instance.Init();
        yield return null;
        Tracking.instance.Init();
        yield return null;
        GoOn();
    }

    IEnumerator<object?> FetchBundles()
    {
        DLCManager.instance.Init(static () => { });
        yield return null;
        ExtraBundlesManager.instance.Init();
        yield return null;
        // What is loaded by key lies on this machine, and needs no preparation.
        yield return null;
        AddressableSuitsManager.instance.OnAddressableInit();
        GoOn();
    }

    IEnumerator<object?> LoadPopups()
    {
        PopupManager.instance.OnAddressableInit(GoOn);
        yield break;
    }

    IEnumerator<object?> StartAdverts()
    {
        AdsLogicManager.Init();
        yield return null;
        AdsManager.instance.Init();
        for (var left = AdsPatience; AdsManager.instance.IsFetching && left > 0; left -= Time.RealDelta)
            yield return null;
        GoOn();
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
        GoOn();
    }

    IEnumerator<object?> Finish()
    {
        yield return null;
        OnComplete();
    }
}
