namespace Kettlorum.Game.Interface;

/// <remarks>
/// Keeps track of which popups are open, and which of them cover others. Unless <see cref="UiPopup.Register"/> is
/// false, a popup fades out the one below it. When the upper popup has closed, the lower one fades in again.
/// </remarks>
public sealed partial class PopupManager
{
    readonly List<UiPopup> all_current_popups = [];
    readonly List<UiPopup> current_popups = [];

    /// <summary>
    /// All popups from the moment they begin to open until they've closed, in the order in which they opened.
    /// </summary>
    public IReadOnlyList<UiPopup> AllCurrentPopups => all_current_popups;

    /// <summary>The topmost popup of those that cover others, or null.</summary>
    UiPopup? Top => current_popups is [{ IsDestroyed: false } top, ..] ? top : null;

    /// <summary>Called by a popup when it begins to open.</summary>
    public void InitRegisterPopup(UiPopup? newPopup)
    {
        if (newPopup is null)
            return;
        all_current_popups.Add(newPopup);
        Top?.SoftClose(newPopup.Register);
        if (newPopup.Register)
            current_popups.Insert(0, newPopup);
        onDataUpdate.Raise(static handler => handler());
    }

    /// <summary>Called by a popup when it has closed.</summary>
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
        onDataUpdate.Raise(static handler => handler());
    }

    /// <summary>The first open popup of this class, or null.</summary>
    public T? GetShowPopup<T>()
        where T : UiPopup =>
        all_current_popups.OfType<T>().FirstOrDefault()
        ?? Object.Children.Select(static popup => popup.Get<T>()).FirstOrDefault(static popup => popup is not null);

    /// <summary>Returns true if any popup is open and not yet closing.</summary>
    public bool IsPopupShowed() =>
        all_current_popups.Exists(static popup => popup.GetState() is not (UiPopup.EXITING or UiPopup.EXITED));

    /// <summary>True if there's any popup, even one that is closing or hasn't begun to open yet.</summary>
    internal bool HasWindows => Object.Children.Any(static popup => popup.Get<UiPopup>() is not null);

    public int CountPopups() => all_current_popups.Count;

    public int CountPopupsNoFakes() => all_current_popups.Count(static popup => popup is not PopupFake);

    /// <summary>
    /// Called for the back key. Leaves a lesson, or presses the button that closes the topmost popup. Does nothing
    /// during a change of scene and while something loads.
    /// </summary>
    public void ClosePopups()
    {
        if (
            CurtainManager.instance.State != UiCurtain.OPENED
            || GuideManager.instance.IsUnread
            || GuideManager.instance.AbortGuide()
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

    /// <summary>
    /// Destroys all popups without their usual closing steps, because their scene is about to be unloaded.
    /// </summary>
    public void ForceDestroyPopups()
    {
        foreach (var popup in Object.Children)
            if (popup.Get<UiPopup>() is not null)
                popup.Destroy();
        all_current_popups.Clear();
        current_popups.Clear();
    }
}
