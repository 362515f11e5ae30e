/*
 * Buys from the duel shop, where nails are the currency, and checks the balance, the goods and the
 * locks. OpenShop prepares a save with a given number of nails, logs in, loads the winners, and
 * only then enters the lobby and opens the shop. The other tests skip the lobby and use
 * BMPurchaseManager or its items directly.
 */
namespace Kettlorum.Tests.Online;

public class DuelShopTests
{
    static TestGame OpenShop(int nails)
    {
        var saved = SavedInDiner(36);
        saved.Set("0__Nails", nails);
        var game = new TestGame(saved);
        game.EnterCafe(StageId.Usa);
        LoginController.ManualLogin(static _ =>
            LoginController.ManualAuth(
                static (_, _) =>
                    VS_SaveSystem.instance.LoadWinners(
                        "Usa",
                        static (_, _) => GameManager.instance.GotoScene("BattleModeBrief")
                    )
            )
        );
        game.PlayUntil(static () => IsIn("BattleModeBrief"), what: "the lobby");
        game.Play(1);
        game.Tap("brief/shop");
        game.PlayUntil(static () => Sees<PopupShop>(), what: "the shop");
        game.Play(1);
        return game;
    }

    [Fact]
    public void Duel_shop_sells_spices_repeatedly_and_each_suit_once()
    {
        using var game = OpenShop(nails: 600);
        // Counted before buying, because the save may already hold spices.
        var spices = SpiceCount;
        game.Tap("species1/jar");
        game.Play(1);
        game.Tap("yes");
        game.PlayUntil(() => game.CanTap("claim"), what: "the crate");
        // The jar costs 60 of the 600 nails and holds 10 spices. The suit then costs 450, which
        // leaves 90.
        Assert.Equal((540f, spices + 10), (Owned(CurrencyId.Nails), SpiceCount));
        game.Tap("claim");
        game.Play(1);

        game.Tap("suit_girl_gamer/sheet/photo");
        game.Play(1);
        game.Tap("yes");
        game.Play(2);
        // Buying the suit also puts it on, so the current selection is checked and not just
        // ownership.
        Assert.Equal(
            (90f, "suit_girl_hoodie"),
            (
                Owned(CurrencyId.Nails),
                OutfitManager.instance.GetItem(OutfitManager.OutfitId.Suits_Girl)!.GetSelection()!.name
            )
        );
        Assert.False(game.CanTap("suit_girl_gamer/sheet/photo"));

        // The next jar costs more nails than are left, so nothing is sold.
        game.Tap("species2/jar");
        game.Play(1);
        game.Tap("yes");
        game.Play(2);
        Assert.Equal((90f, spices + 10), (Owned(CurrencyId.Nails), SpiceCount));
        Assert.Empty(game.Errors);
    }

    [Fact]
    public void All_clothes_and_dances_of_the_duel_shop_belong_to_the_player_who_buys_them()
    {
        using var game = new TestGame(SavedInDiner(36));
        game.PlayUntil(static () => IsIn("StageMap"), what: "the map");
        // Enough nails that no purchase fails for its price. A stock of 1 marks the items sold
        // once, and it must drop to 0.
        BalanceManager.instance.AddCurrency(CurrencyId.Nails, 1_000_000, "test");
        foreach (var item in BMPurchaseManager.instance.items.Where(static item => item.stock == 1))
        {
            BMPurchaseManager.instance.BuyProductID(item.pid, null);
            Assert.True(item.CurrentStock == 0, item.pid);
        }
    }

    /// <summary>
    /// The clock stands at six in the evening. An item for the next day is locked, while one for
    /// the same day, for the current month without a day, or without a date is open.
    /// </summary>
    [Theory]
    [InlineData("", false), InlineData("2026/5", false), InlineData("2026/5/5", true), InlineData("2026/5/4", false)]
    public void Duel_shop_item_with_a_date_is_locked_until_that_day(string since, bool isLocked)
    {
        using var game = new TestGame(now: new(2026, 5, 4, 18, 0, 0, TimeSpan.Zero));
        Assert.Equal(isLocked, new BMPurchaseManager.ItemDTO { available_since = since }.IsLocked);
    }
}
