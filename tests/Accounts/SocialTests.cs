/*
 * Tests how invitations are stored, counted, reported and read from links. Begin connects new
 * services to the same cloud preferences, builds the managers and signs in, so a test can call it
 * twice to imitate a new installation. What survives the second call must have come from the
 * cloud.
 */
namespace Kettlorum.Tests.Accounts;

/// <summary>Invitations between players. All data stays on this machine.</summary>
public class SocialTests : Stage
{
    readonly Preferences cloud = new(store: null);

    static SocialManager Social => SocialManager.instance;

    void Begin()
    {
        ExternalServices.Current = new(cloud);
        Managers.Build();
        StartUp.SignInAndLoad();
    }

    /// <summary>
    /// Waits for the callback of GetInvites and returns the number of invited friends.
    /// </summary>
    static int Friends()
    {
        Invite_SaveSystem.InvitesDTO? invites = null;
        Social.GetInvites((result, _) => invites = result);
        StartUp.WaitFor(() => invites is not null);
        return invites!.qInvites;
    }

    [Fact]
    public void Invited_friends_are_counted_and_paid_once_even_after_a_new_installation()
    {
        Begin();
        foreach (var friend in new[] { "ada", "ben" })
            Invite_SaveSystem.instance.SetReferer(friend, Device.Id, callback: null);
        Play(1);
        Assert.Equal((2, 0), (Friends(), Social.LastInviteCountClaimed));
        Social.SetLastInviteCountClaimed(2);
        Play(1);

        Loop.Reset();
        // Empties the preferences on the device but leaves cloud alone, so the claimed count of 2
        // can only come from there. If it were lost, the friends would be paid for again.
        Preferences.Player = new(store: null);
        Begin();
        Assert.Equal((2, 2), (Friends(), Social.LastInviteCountClaimed));
    }

    [Fact]
    public void First_inviter_is_kept_and_reported_to_the_server_once()
    {
        Begin();
        Social.referer_deep_link = "ada";
        StartUp.Load();
        // A later link must not replace the inviter that is already stored.
        Social.referer_deep_link = "ben";
        StartUp.Load();
        Assert.Equal("ada", Social.Referer);

        var calls = 0;
        ((LocalServer)ExternalServices.Current.Server).Functions["setReferer"] = (_, data) =>
        {
            Assert.Equal("ada", data["referer_id"]);
            calls++;
            return new Dictionary<string, object?> { ["success"] = true };
        };
        // The first call reports success, so the second must not reach the server.
        for (var i = 0; i < 2; i++)
        {
            Social.SetReferer();
            Play(1);
        }
        Assert.Equal(1, calls);
    }

    /// <summary>
    /// Text before a question mark is dropped, and a link without one is read whole. A parameter
    /// without a value or a repeated key empties the result, even though a=1 is valid.
    /// </summary>
    [Theory]
    [
        InlineData("https://kettlorum.example/get?a=1&b=2", "a1b2"),
        InlineData("a=1", "a1"),
        InlineData("get?a=1&b", ""),
        InlineData("get?a=1&a=2", "")
    ]
    public void Link_parameters_are_all_ignored_if_one_is_malformed(string link, string expected) =>
        Assert.Equal(
            expected,
            string.Concat(
                SocialManager.ParseQueryString(link).Select(static parameter => parameter.Key + parameter.Value)
            )
        );
}
