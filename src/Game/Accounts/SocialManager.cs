namespace Kettlorum.Game.Accounts;

/// <summary>
/// Friends: who brought this player here, how many he has brought himself, and what he could tell them of his last day. A social network would
/// take its place here; without one nothing is sent.
/// </summary>
public sealed partial class SocialManager : OnePerGame<SocialManager>
{
    public const string SHARE_LINK = GameConfig.APP_LINK_URL;

    readonly Saved<string> referer_saved = new("referer_id", "");

    /// <summary>Nobody has been told yet who brought this player.</summary>
    readonly Saved<bool> invite_flag = new("invite_flag", true);

    readonly Saved<int> invite_lastInviteCount = new("invite_count", 0);
    readonly Saved<int> invite_lastInviteCountClaimed = new("invite_claimed", 0);
    readonly Saved<int> share_screenshotCount = new("share_count", 0);

    /// <summary>What the server knows of: the player may have been paid on another copy of this game.</summary>
    int invite_lastInviteCountClaimed_DB;

    /// <summary>The player by whose link the game was opened.</summary>
    public string referer_deep_link = "";

    /// <summary>The name of the dish that was learned last, as a text's identifier.</summary>
    public string LastLernedRecipeLoc = "";

    /// <summary>The day that was finished last, and its money.</summary>
    public int LastPlayedDay;
    public int LastPlayedScore;

    public string Referer => referer_saved.Value is { Length: > 0 } saved ? saved : referer_deep_link;

    /// <summary>How many friends had come when the player last looked.</summary>
    public int LastInviteCount => invite_lastInviteCount.Value;

    /// <summary>For how many invited friends the player was paid.</summary>
    public int LastInviteCountClaimed =>
        Math.Max(invite_lastInviteCountClaimed.Value, invite_lastInviteCountClaimed_DB);

    public int ShareCount => share_screenshotCount.Value;

    public void Init() { }

    protected override void FirstCreated() => SaveManager.instance.RegisterOnLoadData(TrySaveRefererId, priority: 2);

    /// <summary>The first who brought him stays the one.</summary>
    void TrySaveRefererId()
    {
        if (referer_saved.Value == "" && referer_deep_link != "")
            referer_saved.Value = referer_deep_link;
    }

    public void SetLastInviteCount(int count) => invite_lastInviteCount.Value = count;

    public void SetLastShareCount(int count) => share_screenshotCount.Value = count;

    /// <summary>A social network would ask his friends. Without one nobody is asked, and the caller never hears of it: he goes on at once.</summary>
    public static void Invite(Action<bool> onInvite) { }

    /// <summary>What a link says behind its question mark. Nothing at all when any of it cannot be read.</summary>
    public static Dictionary<string, string> ParseQueryString(string url)
    {
        var said = new Dictionary<string, string>();
        foreach (var piece in url[(url.IndexOf('?') + 1)..].Split('&'))
            if (piece.Split('=') is not [var key, var value, ..] || !said.TryAdd(key, value))
                return [];
        return said;
    }
}
