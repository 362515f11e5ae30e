namespace Kettlorum.Tests.Online;

/// <summary>The popup that counts the friends whom the player has invited.</summary>
public class FriendsTests : MapEvening
{
    void SetInvited(int friends) =>
        ((LocalServer)ExternalServices.Current.Server).Functions["getInvites"] = (_, _) =>
            new Dictionary<string, object?> { ["invites"] = friends, ["count_claimed"] = 1 };

    [Fact]
    public void Enough_invited_friends_bring_their_prize_once_and_then_a_higher_goal()
    {
        SetInvited(2);
        SocialManager.instance.SetLastInviteCount(2);
        PopupManager.instance.ShowPopup(PopupId.ReferalInvite);
        game.PlayUntil(() => game.CanTap("no"), what: "two hats");
        game.Tap("no");
        game.Play(1);
        Assert.False(IsMissionDone(38));

        SetInvited(4);
        var before = (Owned(CurrencyId.Gems), Owned(CurrencyId.Coins));
        PopupManager.instance.ShowPopup(PopupId.ReferalInvite);
        game.PlayUntil(() => game.Sees("3 / 3"), what: "the third hat");
        Assert.True(IsMissionDone(38));
        game.Tap("take");
        Assert.Equal((before.Item1 + 6, before.Item2 + 600), (Owned(CurrencyId.Gems), Owned(CurrencyId.Coins)));
        Assert.Equal("3", Disk.Written[^1]["0_invite_claimed"]);
        game.PlayUntil(() => game.CanTap("claim"), what: "the prize");
        game.Play(1);
        game.Tap("claim");
        game.PlayUntil(() => game.Sees("4 / 8"), what: "the next prize");
        Assert.False(game.CanTap("take"));
        game.Tap("no");
        game.Play(1);
        Assert.Equal((0, 4), (PopupManager.instance.CountPopups(), SocialManager.instance.LastInviteCount));
    }

    [Fact]
    public void Friends_popup_closes_by_itself_if_there_is_no_count()
    {
        SetInvited(-1);
        PopupManager.instance.ShowPopup(PopupId.ReferalInvite);
        game.Play(2);
        Assert.Equal((0, false), (PopupManager.instance.CountPopups(), LoadingManager.instance.IsLoading));
    }
}
