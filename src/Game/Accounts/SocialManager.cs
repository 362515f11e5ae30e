namespace Kettlorum.Game.Accounts;

/// <summary>
/// Stores who invited this player, how many friends they have invited themselves, and the results of their last day,
/// for sharing. This is where a social network would be connected. Without one, nothing is sent.
/// </summary>
public sealed partial class SocialManager : OnePerGame<SocialManager>
{
    public const string SHARE_LINK = GameConfig.APP_LINK_URL;

    readonly Saved<string> referer_saved = new("referer_id", "");

    /// <summary>True until our server has been told who invited this player.</summary>
    readonly Saved<bool> invite_flag = new("invite_flag", true);

    readonly Saved<int> invite_lastInviteCount = new("invite_count", 0);
    readonly Saved<int> invite_lastInviteCountClaimed = new("invite_claimed", 0);
    readonly Saved<int> share_screenshotCount = new("share_count", 0);

    /// <summary>
    /// The number of invitations for which the player has claimed a reward, according to the server. It can be higher
    /// than the locally saved number, because the player may have claimed rewards in another installation.
    /// </summary>
    int invite_lastInviteCountClaimed_DB;

    /// <summary>The id of the player whose invitation link opened the game.</summary>
    public string referer_deep_link = "";

    /// <summary>The id of the text with the name of the dish that was learned last.</summary>
    public string LastLernedRecipeLoc = "";

    /// <summary>The day that was finished last.</summary>
    public int LastPlayedDay;

    /// <summary>The money earned on <see cref="LastPlayedDay"/>.</summary>
    public int LastPlayedScore;

    public string Referer => referer_saved.Value is { Length: > 0 } saved ? saved : referer_deep_link;

    /// <summary>How many invited friends had joined when the player last opened the invitation popup.</summary>
    public int LastInviteCount => invite_lastInviteCount.Value;

    /// <summary>The number of invited friends for whom the player has claimed a reward.</summary>
    public int LastInviteCountClaimed =>
        Math.Max(invite_lastInviteCountClaimed.Value, invite_lastInviteCountClaimed_DB);

    public int ShareCount => share_screenshotCount.Value;

    public void Init() { }

    protected override void InstanceCreated() => SaveManager.instance.RegisterOnLoadData(TrySaveRefererId, priority: 2);

    /// <summary>
    /// Saves who invited this player. Only the first invitation counts, so later links don't replace it.
    /// </summary>
    void TrySaveRefererId()
    {
        if (referer_saved.Value == "" && referer_deep_link != "")
            referer_saved.Value = referer_deep_link;
    }

    public void SetLastInviteCount(int count) => invite_lastInviteCount.Value = count;

    public void SetLastShareCount(int count) => share_screenshotCount.Value = count;

    /// <summary>
    /// Does nothing. It would open the invitation dialog of a social network, but none is connected. It never calls
    /// back, so callers mustn't wait for an answer.
    /// </summary>
    public static void Invite(Action<bool> onInvite) { }

    /// <summary>
    /// Returns the parameters in the query string of a URL, or an empty dictionary if any of them is malformed.
    /// </summary>
    public static Dictionary<string, string> ParseQueryString(string url)
    {
        var parameters = new Dictionary<string, string>();
        foreach (var parameter in url[(url.IndexOf('?') + 1)..].Split('&'))
            if (parameter.Split('=') is not [var key, var value, ..] || !parameters.TryAdd(key, value))
                return [];
        return parameters;
    }
}
