namespace Kettlorum.Game.Online;

/// <summary>
/// Screenshots for the developers' picture book: friends' hats, the question whether to rate the game in the store, and
/// the settings of a game with web links.
/// </summary>
sealed class FriendPages : ShopperPages
{
    const string Address = "https://kettlorum.example/";

    public FriendPages()
    {
        Friends("friends", 2, 2);
        Friends("friends-claim", 2, 3);
        Map(
            "guest-book-tell",
            static game =>
            {
                PopupManager.instance.ShowPopup(static root => root.Add(new PopupRateApp()), "RateApp");
                game.Play(1);
            }
        );
        // Shows every setting that can exist, because there are web links and notifications, and the player isn't
        // signed in.
        Map(
            "settings-full",
            static game =>
            {
                var links = NavigationManager.instance.Links;
                NavigationManager.instance.Links = links with
                {
                    targets = links.targets.Keys.ToDictionary(static key => key, static key => Address + key),
                };
                ExternalServices.Current.Notifications = new NotificationLog { CanShow = true };
                ExternalServices.Current.Games = new LocalGames(new(store: null));
                PopupManager.instance.ShowPopup(PopupId.Settings);
                game.Play(1);
            }
        );
    }

    void Friends(string name, int last, int now) =>
        Map(
            name,
            game =>
            {
                ((LocalServer)ExternalServices.Current.Server).Functions["getInvites"] = (_, _) =>
                    new Dictionary<string, object?> { ["invites"] = now, ["count_claimed"] = 1 };
                SocialManager.instance.SetLastInviteCount(last);
                PopupManager.instance.ShowPopup(PopupId.ReferalInvite);
                game.Play(4);
            }
        );
}
