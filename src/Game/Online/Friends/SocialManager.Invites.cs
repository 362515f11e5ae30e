namespace Kettlorum.Game.Accounts;

/// <remarks>Asks the server how many friends have joined through the player's link.</remarks>
public sealed partial class SocialManager
{
    Action<Invite_SaveSystem.InvitesDTO?, string>? onGetInvites;

    public void SetLastInviteCountClaimed(int claimed)
    {
        invite_lastInviteCountClaimed.Value = claimed;
        Invite_SaveSystem.instance.SetInviteClaim(Device.Id, claimed, callback: null);
    }

    /// <summary>
    /// Asks the server how many friends have joined. If this is called again before the server answers, only the last
    /// callback is called. It gets null if the request failed.
    /// </summary>
    public void GetInvites(Action<Invite_SaveSystem.InvitesDTO?, string> onGetInvites)
    {
        this.onGetInvites = onGetInvites;
        Invite_SaveSystem.instance.GetInvites(Device.Id, OnGetInvites);
    }

    void OnGetInvites(Invite_SaveSystem.InvitesDTO? invites, string errorCode)
    {
        if (invites is not null)
            invite_lastInviteCountClaimed_DB = invites.count_claimed;
        var callback = onGetInvites;
        onGetInvites = null;
        callback?.Invoke(invites, errorCode);
    }

    /// <summary>Reports to the server who invited the player. Does nothing once the server has confirmed it.</summary>
    public void SetReferer()
    {
        if (invite_flag.Value && Referer != "")
            Invite_SaveSystem.instance.SetReferer(Device.Id, Referer, OnSetReferer);
    }

    void OnSetReferer(bool success, string errorCode)
    {
        if (success)
            invite_flag.Value = false;
    }
}
