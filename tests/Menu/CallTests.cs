namespace Kettlorum.Tests.Menu;

/// <summary>What the player is called for when the game is closed, and when.</summary>
public class CallTests : Evening
{
    sealed class Notebook : ICalls
    {
        internal readonly Dictionary<string, int> Planned = [];

        public void Plan(string id, string title, string text, uint colour, DateTime at) =>
            Planned[id] = (int)(at - Clock.UtcNow).TotalSeconds;

        public void Cancel(string id) => Planned.Remove(id);
    }

    readonly Notebook calls = new();

    void BeginWith(float baskets)
    {
        Begin();
        OutsideWorld.Now.Calls = calls;
        NotificationManager.instance.Init();
        BalanceManager.instance.SubstractCurrency(
            CurrencyId.Ingredients,
            BalanceManager.instance.GetCurrency(CurrencyId.Ingredients) - baskets
        );
    }

    int? At(string id) => calls.Planned.TryGetValue(id, out var seconds) ? seconds : null;

    [Fact]
    public void An_empty_larder_calls_when_it_is_full_and_a_full_one_does_not()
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
    public void Skills_call_before_they_go_back_to_normal(int left, int? expected)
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
