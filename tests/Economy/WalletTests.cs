using static Kettlorum.Game.Economy.BalanceManager;

namespace Kettlorum.Tests.Economy;

public class WalletTests : Evening
{
    readonly List<string> shown = [];

    public WalletTests()
    {
        Begin();
        Wallet.onMoneyUpdate += money => shown.Add($"{money.currency_id} {money.value}");
        Wallet.SubstractCurrency(CurrencyId.Coins, 1000);
        Wallet.AddCurrency(CurrencyId.Coins, 100, "nope");
        shown.Clear();
    }

    static BalanceManager Wallet => BalanceManager.instance;

    [Fact]
    public void Reward_is_owned_at_once_and_shown_when_it_arrives()
    {
        Wallet.AddCurrency(CurrencyId.Coins, 50, "map", update: false);
        Wallet.AddCurrency(CurrencyId.Coins, 7, "map", update: false);
        Assert.Equal(157, Wallet.GetCurrency(CurrencyId.Coins));
        Assert.Empty(shown);

        for (var arrived = 0; arrived < 3; arrived++)
            Wallet.UpdateCurrency(CurrencyId.Coins);
        Assert.Equal(["Coins 150", "Coins 157", "Coins 157"], shown);
    }

    [Fact]
    public void Payment_never_takes_more_than_the_balance()
    {
        Assert.True(Wallet.CanAffordCurrency(CurrencyId.Coins, 100));
        Assert.False(Wallet.CanAffordCurrency(CurrencyId.Coins, 101));
        Wallet.SubstractCurrency(new(CurrencyId.Coins, 180));
        Assert.Equal(["Coins 0"], shown);
    }

    [Fact]
    public void Currency_that_the_wallet_does_not_hold_cannot_be_owned()
    {
        Wallet.AddCurrency(CurrencyId.Powerups, 5, "map");
        Wallet.SubstractCurrency(CurrencyId.Powerups, 5);
        Assert.Equal(
            (0f, false),
            (Wallet.GetCurrency(CurrencyId.Powerups), Wallet.CanAffordCurrency(CurrencyId.Powerups, 0))
        );
        Assert.Empty(shown);
    }

    [Fact]
    public void Unlimited_time_keeps_the_balance_and_can_be_extended()
    {
        var supplies = Wallet.FindCurrency(CurrencyId.Ingredients)!;
        Wallet.ApplyUnlimited(UnlimitedRefillId.Ingredients30M, "map");
        Calendar.Advance(TimeSpan.FromMinutes(20));
        Play(1.1f);
        Wallet.ApplyUnlimited(UnlimitedRefillId.Ingredients30M, "map");
        Assert.InRange(supplies.UnlimitedTimeLeft(), 39 * 60, 40 * 60);

        Assert.True(Wallet.CanAffordCurrency(CurrencyId.Ingredients, 1000));
        Wallet.SubstractCurrency(CurrencyId.Ingredients, 10);
        Assert.Equal(["Ingredients 50"], shown);

        StartUp.Load();
        Assert.True(supplies.IsUnlimitedActive());
        Calendar.Advance(TimeSpan.FromMinutes(41));
        Play(1.1f);
        Assert.False(Wallet.CanAffordCurrency(CurrencyId.Ingredients, 1000));
    }

    [Fact]
    public void Vouchers_belong_to_the_cafe_that_the_player_is_in()
    {
        HudBalanceMesh.instance.Init();
        var bar = HudBalanceMesh.instance.GetHudItem(CurrencyId.VoucherRework)!;
        Wallet.AddCurrency(CurrencyId.VoucherRework, 2, "rework_refund");
        Wallet.SubstractCurrency(CurrencyId.VoucherRework, 1);
        Play(1);
        Assert.Equal(1, bar.txt_value.Value);
        LevelManager.instance.Stage = StageId.Japan;
        bar.Show(true);
        Assert.Equal(0, bar.txt_value.Value);
        Assert.Equal(
            (0f, false),
            (Wallet.GetCurrency(CurrencyId.VoucherRework), Wallet.CanAffordCurrency(CurrencyId.VoucherRework, 1))
        );
        Wallet.SubstractCurrency(CurrencyId.VoucherRework, 1);
        LevelManager.instance.Stage = StageId.Usa;
        StartUp.Load();
        Assert.Equal(
            (1f, true),
            (Wallet.GetCurrency(CurrencyId.VoucherRework), Wallet.CanAffordCurrency(CurrencyId.VoucherRework, 1))
        );
        Assert.Equal(["VoucherRework 2", "VoucherRework 1", "VoucherRework 0"], shown);
    }

    [Fact]
    public void Bundle_lists_only_what_it_gives()
    {
        var bundle = new CurrencyBundleDTO();
        var other = new CurrencyBundleDTO();
        bundle.SubstractCurrency(CurrencyId.Tickets, 5);
        bundle.AddCurrency(CurrencyId.Gems, 3);
        other.AddCurrency(CurrencyId.Coins, 100);
        other.AddCurrency(CurrencyId.Gems, 4);
        bundle.AddBundle(other);
        Assert.Equal([new(CurrencyId.Gems, 7), new(CurrencyId.Coins, 100)], bundle.ToList());
        Assert.Equal(-5, bundle.GetCurrency(CurrencyId.Tickets));
    }

    /// <summary>On a card, 5 means five minutes, so five hours are written as 300.</summary>
    [Theory]
    [InlineData(5, UnlimitedRefillId.Ingredients5M, 5, "timer_minute")]
    [InlineData(30, UnlimitedRefillId.Ingredients30M, 30, "timer_minute")]
    [InlineData(60, UnlimitedRefillId.Ingredients1H, 1, "timer_hour")]
    [InlineData(135, UnlimitedRefillId.Ingredients135M, 135, "timer_minute")]
    [InlineData(300, UnlimitedRefillId.Ingredients5H, 5, "timer_hour")]
    [InlineData(1440, UnlimitedRefillId.Ingredients24H, 24, "timer_hour")]
    public void Unlimited_minutes_are_converted_to_an_id_a_number_and_a_unit(
        int minutes,
        UnlimitedRefillId id,
        int number,
        string unit
    )
    {
        Assert.Equal(id, Min_to_UnlimitedRefillId(minutes));
        Assert.Equal((number, unit), (UnlimitedRefillId_to_Min(id), GetUnlimitedRefillIdentifier(minutes)));
        Assert.Equal(minutes == 300 ? 300 : number, Min_to_UnlimitedRefillValue(minutes));
        Assert.Equal(id, Unit_to_UnlimitedRefillId(Min_to_UnlimitedRefillValue(minutes)));
    }
}
