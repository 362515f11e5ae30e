using static Kettlorum.Game.Menu.GenericNotificationManager;

namespace Kettlorum.Tests.Menu;

public sealed class NotificationTests : MapEvening
{
    sealed class TestNotifications : INotifications
    {
        internal readonly Dictionary<string, (string Text, DateTime At)> Planned = [];

        public bool CanShow { get; init; }

        public void Schedule(string id, string title, string text, uint colour, DateTime at) =>
            Planned[id] = (text, at);

        public void Cancel(string id) => Planned.Remove(id);
    }

    /// <summary>
    /// All values are hours. <paramref name="second"/> is counted from the second request, which comes <paramref
    /// name="after"/> hours after the first. <paramref name="expected"/> is counted from the first request.
    /// </summary>
    [Theory]
    [InlineData(6, 0, 8, 6)]
    [InlineData(6, 0, 3, 3)]
    [InlineData(6, 7, 8, 15)]
    public void Earlier_of_two_notifications_of_the_same_kind_is_kept(int first, int after, int second, int expected)
    {
        var service = new TestNotifications();
        ExternalServices.Current.Notifications = service;
        var notifications = NotificationManager.instance;
        notifications.CancelAll();
        var now = Clock.UtcNow;
        notifications.PushNotification(NotificationId.CafeOpened, first * 3600, force: false);
        game.Calendar.Advance(TimeSpan.FromHours(after));
        notifications.PushNotification(NotificationId.CafeOpened, second * 3600, force: false);
        var (text, at) = service.Planned["CafeOpened"];
        Assert.Equal(expected, (at - now).TotalHours, .01);
        Assert.StartsWith("🎉 ", text);
        notifications.IsEnabled = false;
        Assert.Empty(service.Planned);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Notifications_can_be_switched_off_only_where_they_can_be_shown(bool canShow)
    {
        ExternalServices.Current.Notifications = new TestNotifications { CanShow = canShow };
        PopupManager.instance.ShowPopup(PopupId.Settings);
        game.Play(1);
        const string Toggle = "settings_notifications/row/toggle";
        Assert.Equal(canShow, game.CanTap(Toggle));
        if (canShow)
            game.Tap(Toggle);
        Assert.Equal(!canShow, NotificationManager.instance.IsEnabled);
    }
}
