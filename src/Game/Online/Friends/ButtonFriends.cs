namespace Kettlorum.Game.Online;

/// <summary>
/// The button that opens the popup for inviting friends, which shows a hat for each friend who has joined. The button
/// takes up no space if friends can't be invited.
/// </summary>
public sealed class ButtonFriends : Component
{
    SceneObject child = null!; // Set in Created.

    static bool CanShow =>
        Invite_SaveSystem.instance.CanInvite
        && GenderManager.instance.HasGender
        && Unlocks.Friends.IsOpen
        && GameConfig.IsOn("invite_enabled2");

    protected override void Created()
    {
        Object.Box().Round("customer", OnClick, size: ShelfSlot.Size).Named("friends").Get(out child);
        child.Active = false;
    }

    protected override void Started()
    {
        if (CanShow)
            child.Active = true;
        else
            Object.Active = false;
    }

    public void OnClick()
    {
        if (PopupManager.instance.TryClick())
            PopupManager.instance.ShowPopup(PopupId.ReferalInvite);
    }
}
