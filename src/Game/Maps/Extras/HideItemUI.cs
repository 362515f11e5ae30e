namespace Kettlorum.Game.Maps;

/// <summary>Hides its object while any popup is open.</summary>
public sealed class HideItemUI : Component
{
    const float FadeSeconds = .3f;

    Group canvasGroup = new();

    protected override void Created()
    {
        canvasGroup = Get<Group>() ?? Object.Add<Group>();
        PopupManager.instance.onStateEnter += OnPopupStateEnter;
    }

    protected override void Destroyed()
    {
        if (PopupManager.Exists)
            PopupManager.instance.onStateEnter -= OnPopupStateEnter;
    }

    void OnPopupStateEnter(PopupId id, string state)
    {
        if (state == UiPopup.ENTERING)
            SetVisible(false);
        // Only show the object again when no popup is left. Two popups can close at the same time, such as a prize and
        // the shop that sold it.
        else if (
            state is UiPopup.EXITING or UiPopup.EXITED
            && !PopupManager.instance.AllCurrentPopups.Any(static popup =>
                popup.GetState() is not (UiPopup.EXITING or UiPopup.EXITED)
            )
        )
            SetVisible(true);
    }

    void SetVisible(bool isVisible)
    {
        Object.FadeTo(isVisible ? 1 : 0, FadeSeconds);
        canvasGroup.Interactable = canvasGroup.BlocksPointer = isVisible;
    }
}
