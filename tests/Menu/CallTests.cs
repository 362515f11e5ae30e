namespace Kettlorum.Tests.Menu;

/// <summary>Notifications that are planned for the time when the game is closed.</summary>
public class CallTests : Evening
{
    sealed class PlannedCalls : INotifications
    {
        internal readonly Dictionary<string, int> Planned = [];

        public void Schedule(string id, string title, string text, uint colour, DateTime at) =>
            Planned[id] = (int)(at - Clock.UtcNow).TotalSeconds;

        public void Cancel(string id) => Planned.Remove(id);
    }

    readonly PlannedCalls calls = new();

    void BeginWith(float baskets)
    {
        Begin();
        ExternalServices.Current.Notifications = calls;
        NotificationManager.instance.Init();
        BalanceManager.instance.SubstractCurrency(
            CurrencyId.Ingredients,
            BalanceManager.instance.GetCurrency(CurrencyId.Ingredients) - baskets
        );
    }

    int? At(string id) => calls.Planned.TryGetValue(id, out var seconds) ? seconds : null;

    [Fact]
    public void Larder_notification_is_planned_only_until_the_larder_is_full()
    {
        BeginWith(baskets: 9);
        NotificationManager.instance.PushNotifications();
        Play(.1f);
        var full = RefillManager.instance.GetRefill(CurrencyId.Ingredients)!.GetFullETA();
        Assert.InRange(At("SuppliesFull") ?? 0, full - 2, full + 2);
        Assert.InRange(At("Reminder3D") ?? 0, full + 3 * 86_400 - 2, full + 3 * 86_400 + 2);
        BalanceManager.instance.AddCurrency(CurrencyId.Ingredients, 60, "test");
        Assert.Null(At("SuppliesFull"));
        NotificationManager.instance.IsEnabled = false;
        Assert.Empty(calls.Planned);
        NotificationManager.instance.PushNotifications();
        Play(.1f);
        Assert.Empty(calls.Planned);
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
        Assert.Equal(expected is null, At("BoostExpiring") is null);
        if (expected is { } due)
            Assert.InRange(At("BoostExpiring") ?? 0, due - 3, due + 3);
    }
}
