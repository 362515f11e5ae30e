namespace Kettlorum.Game.Interface;

/// <remarks>
/// Which popups are open, and which of them cover each other. A popup that registers fades out the one below it; when it goes, that one
/// comes back.
/// </remarks>
public sealed partial class PopupManager
{
    readonly List<UiPopup> all_current_popups = [];
    readonly List<UiPopup> current_popups = [];

    /// <summary>From when a popup begins to enter until it is gone, in the order in which they came.</summary>
    public IReadOnlyList<UiPopup> AllCurrentPopups => all_current_popups;

    /// <summary>Null when no popup covers the screen.</summary>
    UiPopup? Top => current_popups is [{ IsGone: false } top, ..] ? top : null;

    /// <summary>Called by a popup that enters.</summary>
    public void InitRegisterPopup(UiPopup? newPopup)
    {
        if (newPopup is null)
            return;
        all_current_popups.Add(newPopup);
        Top?.SoftClose(newPopup.Register);
        if (newPopup.Register)
            current_popups.Insert(0, newPopup);
        onDataUpdate.TellEach(static follower => follower());
    }

    /// <summary>Called by a popup that has gone.</summary>
    public void EndRegisterPopup(UiPopup? newPopup)
    {
        if (newPopup is null)
            return;
        all_current_popups.Remove(newPopup);
        if (newPopup.Register)
            current_popups.Remove(newPopup);
        if (newPopup.ReleaseAssetOnClose)
            ReleaseAsset(newPopup.id);
        Top?.SoftOpen(newPopup.Register);
        onDataUpdate.TellEach(static follower => follower());
    }

    /// <summary>The first open popup of a class, or null.</summary>
    public T? GetShowPopup<T>()
        where T : UiPopup =>
        all_current_popups.OfType<T>().FirstOrDefault()
        ?? Object.Children.Select(static popup => popup.Get<T>()).FirstOrDefault(static popup => popup is not null);

    /// <summary>Some popup is open and not about to go.</summary>
    public bool IsPopupShowed() =>
        all_current_popups.Exists(static popup => popup.GetState() is not (UiPopup.EXITING or UiPopup.EXITED));

    /// <summary>Some popup is there, even if it has not come so far as to register.</summary>
    internal bool HasWindows => Object.Children.Any(static popup => popup.Get<UiPopup>() is not null);

    public int CountPopups() => all_current_popups.Count;

    public int CountPopupsNoFakes() => all_current_popups.Count(static popup => popup is not PopupFake);

    /// <summary>
    /// The back key: leaves a lesson, or is a click on whatever closes the topmost popup. Behind the curtain and while something loads it does nothing.
    /// </summary>
    public void ClosePopups()
    {
        if (
            CurtainManager.instance.State != UiCurtain.OPENED
            || GuideManager.instance.IsUnread
            || GuideManager.instance.Leave()
            || LoadingManager.instance.IsLoading
        )
            return;
        for (var i = Object.Children.Count - 1; i >= 0; i--)
        {
            if (Object.Children[i].Get<UiPopup>() is not { } topmost)
                continue;
            if (topmost.CanClick())
                topmost.OnClick(topmost.exit_id);
            return;
        }
        onBack?.Invoke();
    }

    /// <summary>Takes all popups away without a word: their scene goes.</summary>
    public void ForceDestroyPopups()
    {
        foreach (var popup in Object.Children)
            if (popup.Get<UiPopup>() is not null)
                popup.Destroy();
        all_current_popups.Clear();
        current_popups.Clear();
    }
}
