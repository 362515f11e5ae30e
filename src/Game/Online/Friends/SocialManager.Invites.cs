namespace Kettlorum.Game.Accounts;

/// <remarks>What the server knows of friends who came by his link.</remarks>
public sealed partial class SocialManager
{
    Action<Invite_SaveSystem.InvitesDTO?, string>? onGetInvites;

    public void SetLastInviteCountClaimed(int claimed)
    {
        invite_lastInviteCountClaimed.Value = claimed;
        Invite_SaveSystem.instance.SetInviteClaim(Device.Id, claimed, callback: null);
    }

    /// <summary>Asks the server. Of several who ask, the latest is answered; with nothing when it failed.</summary>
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

    /// <summary>Tells our server who brought the player, until it has heard it.</summary>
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
