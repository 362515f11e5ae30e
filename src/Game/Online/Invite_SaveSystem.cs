namespace Kettlorum.Game.Online;

/// <summary>
/// Friends whom the player has invited, as counted by the server. It identifies players by their device.
/// </summary>
public sealed class Invite_SaveSystem : ServerClient<Invite_SaveSystem>
{
    /// <summary>How many friends have joined, and for how many of them the player has claimed a prize.</summary>
    public sealed record InvitesDTO(int qInvites, int count_claimed);

    /// <param name="acc_invites">The total number of friends needed for this prize.</param>
    public readonly record struct InviteTarget(int acc_invites, CurrencySTO prize_gems, CurrencySTO prize_coins);

    Action<InvitesDTO?, string>? onGetInvites;
    Action<bool, string>? onSetInviteClaim;
    Action<bool, string>? onSetReferer;

    public List<InviteTarget> invite_targets =
    [
        Target(1, 3, 300),
        Target(3, 6, 600),
        Target(8, 9, 1500),
        Target(15, 12, 2100),
        Target(25, 15, 3000),
        Target(40, 18, 4500),
        Target(60, 21, 6000),
        Target(90, 24, 9000),
        Target(130, 27, 12000),
        Target(180, 30, 15000),
    ];

    static InviteTarget Target(int count, int gems, int coins) =>
        new(count, new(CurrencyId.Gems, gems, "source_share"), new(CurrencyId.Coins, coins, "source_share"));

    /// <summary>
    /// True if friends can be invited. They can't with the local server, because no other player can reach it.
    /// </summary>
    public bool CanInvite => ExternalServices.Current.Server is not LocalServer;

    /// <param name="callback">Gets null if the request failed.</param>
    public void GetInvites(string device_id, Action<InvitesDTO?, string> callback)
    {
        onGetInvites = callback;
        SendRequest(
            Access.Open,
            "getInvites",
            new() { ["device_id"] = device_id },
            static answer => new InvitesDTO(
                Reply.Of(answer).Int("invites"),
                Reply.Of(answer).IntOrZero("count_claimed")
            ),
            invites => Next(ref onGetInvites)?.Invoke(invites, ""),
            _ => Next(ref onGetInvites)?.Invoke(null, "")
        );
    }

    public void SetInviteClaim(string device_id, int count_claimed, Action<bool, string>? callback)
    {
        onSetInviteClaim = callback;
        SendRequest(
            Access.Open,
            "setInviteClaim",
            new() { ["device_id"] = device_id, ["count_claimed"] = count_claimed },
            Confirmed,
            InvokeCallback,
            _ => InvokeCallback(false)
        );

        void InvokeCallback(bool success) => Next(ref onSetInviteClaim)?.Invoke(success, "");
    }

    /// <summary>Reports who invited this player.</summary>
    public void SetReferer(string device_id, string referer_id, Action<bool, string>? callback)
    {
        onSetReferer = callback;
        SendRequest(
            Access.Open,
            "setReferer",
            new() { ["device_id"] = device_id, ["referer_id"] = referer_id },
            Confirmed,
            InvokeCallback,
            _ => InvokeCallback(false)
        );

        void InvokeCallback(bool success) => Next(ref onSetReferer)?.Invoke(success, "");
    }

    /// <summary>
    /// Returns the next prize, given how many friends have joined and for how many of them a prize was already claimed.
    /// Once all prizes are claimed, returns the last one again.
    /// </summary>
    public InviteTarget GetNextInviteTarget(int curr_invites, int last_claimed)
    {
        var next = invite_targets.FindIndex(target =>
            target.acc_invites >= curr_invites && target.acc_invites > last_claimed
        );
        return next >= 0 ? invite_targets[next] : invite_targets.LastOrDefault();
    }
}
