namespace Kettlorum.Tests.Menu;

/// <summary>Notifications that are planned for the time when the game is closed.</summary>
public class PlannedNotificationTests : Evening
{
    sealed class TestNotifications : INotifications
    {
        internal readonly Dictionary<string, int> Planned = [];

        public void Schedule(string id, string title, string text, uint colour, DateTime at) =>
            Planned[id] = (int)(at - Clock.UtcNow).TotalSeconds;

        public void Cancel(string id) => Planned.Remove(id);
    }

    readonly TestNotifications service = new();

    void BeginWith(float baskets)
    {
        Begin();
        ExternalServices.Current.Notifications = service;
        NotificationManager.instance.Init();
        BalanceManager.instance.SubstractCurrency(
            CurrencyId.Ingredients,
            BalanceManager.instance.GetCurrency(CurrencyId.Ingredients) - baskets
        );
    }

    int? SecondsUntil(string id) => service.Planned.TryGetValue(id, out var seconds) ? seconds : null;

    [Fact]
    public void Larder_notification_is_planned_only_until_the_larder_is_full()
    {
        BeginWith(baskets: 9);
        NotificationManager.instance.PushNotifications();
        Play(.1f);
        var secondsUntilFull = RefillManager.instance.GetRefill(CurrencyId.Ingredients)!.GetFullETA();
        Assert.InRange(SecondsUntil("SuppliesFull") ?? 0, secondsUntilFull - 2, secondsUntilFull + 2);
        Assert.InRange(
            SecondsUntil("Reminder3D") ?? 0,
            secondsUntilFull + 3 * 86_400 - 2,
            secondsUntilFull + 3 * 86_400 + 2
        );
        BalanceManager.instance.AddCurrency(CurrencyId.Ingredients, 60, "test");
        Assert.Null(SecondsUntil("SuppliesFull"));
        NotificationManager.instance.IsEnabled = false;
        Assert.Empty(service.Planned);
        NotificationManager.instance.PushNotifications();
        Play(.1f);
        Assert.Empty(service.Planned);
    }

    [Fact]
    public void Cafe_notification_is_planned_for_the_first_of_several_cafes()
    {
        BeginWith(baskets: 50);
        LevelManager.instance.GetStage(StageId.Japan)!.Build();
        Wait(1000);
        LevelManager.instance.GetStage(StageId.France)!.Build();
        NotificationManager.instance.PushCafeOpenedNotification();
        Assert.InRange(SecondsUntil("CafeOpened") ?? 0, 2595, 2600);
    }

    [Theory]
    [InlineData(25_200, 21_600)]
    [InlineData(20_000, 16_400)]
    [InlineData(14_400, 10_800)]
    [InlineData(14_390, null)]
    public void Skill_boost_notification_is_due_an_hour_before_the_end_if_four_hours_are_left(int left, int? expected)
    {
        BeginWith(baskets: 50);
        SkillManager.instance.BoostSkills();
        Wait(SkillManager.instance.BoostSkillsTimeLeft() - left - 1);
        Wait(left - SkillManager.instance.BoostSkillsTimeLeft());
        NotificationManager.instance.PushBoostExpiringNotification();
        Assert.Equal(expected is null, SecondsUntil("BoostExpiring") is null);
        if (expected is { } due)
            Assert.InRange(SecondsUntil("BoostExpiring") ?? 0, due - 3, due + 3);
    }
}
