namespace Kettlorum.Tests.Minigames;

/// <summary>The capsule machine's free turns, seasons and keychains.</summary>
public class CapsuleMachineTests : MapEvening
{
    static readonly DateTime april = new(2026, 4, 20, 12, 0, 0, DateTimeKind.Utc);

    static GachaManager Machine => GachaManager.instance;

    [Fact]
    public void Free_turns_are_saved_and_never_fall_below_zero()
    {
        Machine.AddFreeSpins(2, "source_free");
        Machine.ConsumeFreeSpin();
        game.Frame();
        Assert.Equal((1, "1"), (Machine.Free_spins, Disk.Written[^1]["0_gacha_free_spins"]));
        Machine.ConsumeFreeSpin();
        Machine.ConsumeFreeSpin();
        Assert.Equal(0, Machine.Free_spins);
    }

    [Theory]
    [InlineData("a", 4)]
    [InlineData("b", 7)]
    [InlineData("c", 4)]
    public void Free_turns_of_the_seventh_day_follow_remote_configuration(string variant, int turns)
    {
        Tracking.instance.SetRemoteValue("gacha_dailyb_type", variant);
        SaveManager.instance.Load(0);
        Assert.Equal((7, turns), (Machine.DailySpins.Count, Machine.DailySpins[7]));
    }

    [Fact]
    public void Shop_remembers_only_clothes_or_dances_as_the_last_category()
    {
        Machine.SetLastShopCategoryId(ShopWindow.ShopCategoryId.Dance);
        Machine.SetLastShopCategoryId(ShopWindow.ShopCategoryId.Gems);
        Assert.Equal(ShopWindow.ShopCategoryId.Dance, Machine.GetLastShopCategoryID());
    }

    [Fact]
    public void Turns_count_for_the_selected_season_until_its_suit_is_won()
    {
        var seasons = Machine.gacha_event;
        game.Calendar.Advance(april - Clock.UtcNow);
        seasons.SelectEvent(GachaEvent.SUIZA); // There is no such season.
        Machine.PlayGacha(3);
        Assert.Equal(0, seasons.Current_Progress);
        Assert.Equal([GachaEvent.PHI, GachaEvent.AF26], seasons.GetActiveEvents());
        seasons.SelectAviableEvent();
        Machine.PlayGacha(25);
        Assert.Equal((GachaEvent.PHI, 20, 20), (seasons.gachaEvent, seasons.Current_Progress, seasons.Target_Progress));
        Tracking.instance.SetRemoteValue("test_config_GachaGame", "1");
        Assert.Equal((25, 50), (seasons.Current_Progress, seasons.Target_Progress));

        seasons.CompleteProgressEvent();
        SaveManager.instance.Save(saveCloud: false, "test");
        SaveManager.instance.Load(0);
        Assert.Equal([GachaEvent.AF26], seasons.GetActiveEvents());
        Assert.Equal(0, seasons.GetEvent(GachaEvent.AF26)!.Current_Progress);
    }

    /// <summary>
    /// These suits are also sold in the duel shop and on the market boat. No other capsule contains them.
    /// </summary>
    [Theory]
    [InlineData("2027-06-20", "suit_girl_princess")]
    [InlineData("2027-08-01", "suit_girl_astro")]
    [InlineData("2027-12-20", "suit_girl_jumper")]
    public void Season_is_not_offered_to_a_player_who_already_has_its_suit(string day, string suit)
    {
        game.Calendar.Set(DateTimeOffset.Parse($"{day}T12:00:00Z", System.Globalization.CultureInfo.InvariantCulture));
        Machine.gacha_event.SelectAviableEvent();
        Assert.Equal(
            (suit, "PVP"),
            (Machine.gacha_event.Outfit_CurrentEvent_id, OutfitManager.instance.GetItemSelection(suit)!.Type)
        );
        OutfitManager.instance.Adquire(OutfitManager.OutfitId.Suits_Girl, suit);
        Assert.False(Machine.gacha_event.E_Event_IsAviable());
    }

    [Fact]
    public void Exactly_one_capsule_season_runs_on_each_day_of_the_year()
    {
        game.Calendar.Advance(new DateTime(2028, 1, 1, 0, 0, 0, DateTimeKind.Utc) - Clock.UtcNow);
        for (var day = 1; day <= 366; day++)
        {
            var season = Assert.Single(Machine.gacha_event.GetActiveEvents());
            Assert.InRange(Machine.gacha_event.Get_ETA_E_Event(season), 1, 100 * 86400);
            Assert.Equal(day < 7 || day > 335, season == GachaEvent.XMAS25); // From 1 December to 6 January.
            game.Calendar.Advance(TimeSpan.FromDays(1));
        }
    }

    [Fact]
    public void Keychains_are_drawn_according_to_their_rarity_and_hidden_ones_never()
    {
        var album = Machine.Album;
        var hidden = album.collection.First(static item => item.rarity == GachaManager.RarityId.Green);
        hidden.is_hidden = true;
        Chance.Seed(1);
        var drawn = Enumerable.Range(0, 10_000).Select(_ => album.GetRandomGift()).ToLookup(static item => item.rarity);
        Assert.DoesNotContain(hidden, drawn[GachaManager.RarityId.Green]);
        foreach (
            var (rarity, percent) in new[]
            {
                (GachaManager.RarityId.Green, 60),
                (GachaManager.RarityId.Blue, 34),
                (GachaManager.RarityId.Purple, 5),
                (GachaManager.RarityId.Orange, 1),
            }
        )
            Assert.InRange(drawn[rarity].Count(), percent * 100 - 150, percent * 100 + 150);
    }

    [Fact]
    public void Season_dances_are_as_rare_as_the_chance_table_says()
    {
        const int Draws = 4000;
        var prize = Machine.Prizes.Single(static prize => prize.prize_type == "Dances - Event");
        Chance.Seed(1);
        var drawn = Enumerable
            .Range(0, Draws)
            .Select(static _ => DanceManager.instance.Dances.GetRandomGacha()!.rarity)
            .ToLookup(static rarity => $"{rarity}");
        foreach (var rarity in Enum.GetValues<OutfitManager.RarityId>())
            Assert.Equal((float)drawn[$"{rarity}"].Count() / Draws, prize.ChanceOf(rarity), tolerance: .03f);
    }
}
