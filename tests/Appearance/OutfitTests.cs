namespace Kettlorum.Tests.Appearance;

public class OutfitTests : Evening
{
    static OutfitManager Wardrobe => OutfitManager.instance;

    [Fact]
    public void Every_kind_of_clothes_has_a_default_names_and_prizes_of_each_rarity()
    {
        Begin();
        var drawable = Puppets.Wardrobe.Select(item => item.Id).ToHashSet();
        foreach (var kind in Wardrobe.items)
        {
            Assert.True(kind.GetSelection() is { IsCollected: true }, $"A new player has no {kind.id}.");
            Assert.NotNull(kind.GetSelection(kind.banned_version_name));
            Assert.All(kind.collection, item => Assert.Contains(item.wear, drawable));
            // Clothes that every player owns must be white, because white ones are never given as prizes.
            Assert.DoesNotContain(
                kind.collection,
                static item => item.IsCollected && item.rarity != OutfitManager.RarityId.White
            );
            Assert.All(kind.collection, item => Assert.Contains(item.name, LocalizationManager.instance.Identifiers));
            foreach (var rarity in Enum.GetValues<OutfitManager.RarityId>().Skip(1))
                Assert.True(
                    kind.GetRandomGift(rarity) is { } gift && gift.rarity == rarity,
                    $"No {rarity} prize of kind {kind.id}."
                );
        }
        Assert.Equal(12, Wardrobe.items.Length);
        foreach (var suit in (string[])["suit_boy_default", "suit_girl_default", "suit_boy_zombie", "suit_girl_zombie"])
            Assert.True(
                AddressableSuitsManager.instance.GetSuit(suit, _ => { })
                    || AddressableSuitsManager.instance.GetSuit(suit, Assert.NotNull),
                suit
            );
    }

    [Fact]
    public void Old_save_keeps_its_chosen_hair_and_gets_all_hair_that_is_free_now()
    {
        Preferences.Player.Set("0__Hair_Boy", "hair_boy_08");
        Preferences.Player.Set("0__Hair_Boy_collection2", ",hair_boy_01,hair_boy_08,hair_boy_14");
        Begin();
        var hair = Wardrobe.GetItem(OutfitManager.OutfitId.Hair_Boy)!;
        Assert.Equal("hair_boy_08", hair.GetSelection()!.name);
        Assert.Equal(
            ["hair_boy_01", "hair_boy_02", "hair_boy_08", "hair_boy_10", "hair_boy_14"],
            hair.collection.Where(static item => item.IsCollected).Select(static item => item.name)
        );
    }

    [Fact]
    public void Rare_clothes_cost_gems_depending_on_their_kind()
    {
        Begin();
        var suits = Wardrobe.GetItem(OutfitManager.OutfitId.Suits_Boy)!;
        var eyes = Wardrobe.GetItem(OutfitManager.OutfitId.Eyes_Boy)!;
        var blueSuit = suits.collection.First(suit => suit.rarity == OutfitManager.RarityId.Blue);
        var ticketSuit = suits.collection[1];
        var freeSuit = suits.collection[0];
        blueSuit.price = new(CurrencyId.Coins, 300);
        ticketSuit.price = new(CurrencyId.Tickets, 7);
        Wardrobe.OnRemoteUpdate();
        Assert.Equal((CurrencyId.Gems, 30f), (blueSuit.price.currency_id, blueSuit.price.value));
        Assert.Equal((7f, 0f), (ticketSuit.price.value, freeSuit.price.value));
        Assert.Equal(10, eyes.collection.First(item => item.rarity == OutfitManager.RarityId.Blue).price.value);
    }

    [Fact]
    public void New_clothes_have_a_badge_until_they_are_looked_at()
    {
        Begin();
        const OutfitManager.OutfitId hats = OutfitManager.OutfitId.Hat_Boy;
        Wardrobe.Collect(hats, "hat_boy_lid", save: true);
        Wardrobe.Collect(hats, "hat_boy_lid", save: true);
        Wardrobe.Collect(hats, "hat_boy_paper", save: false);
        Saves.Load(0);
        Play(1);
        Assert.Equal(1, Wardrobe.GetOutfitsVistos(hats));
        Assert.True(Wardrobe.GetItem(hats)!.GetSelection("hat_boy_lid")!.is_new);
        Wardrobe.SetOutfitsVistos(hats);
        Assert.False(Wardrobe.GetItem(hats)!.GetSelection("hat_boy_lid")!.is_new);
    }

    [Fact]
    public void Clothes_give_skill_bonuses_only_if_they_are_owned_and_worn()
    {
        Begin();
        Assert.Empty(Wardrobe.GetSkillValues(forPreview: false));
        Wardrobe.Adquire(OutfitManager.OutfitId.Suits_Boy, "suit_boy_diner");
        Wardrobe.Adquire(OutfitManager.OutfitId.Suits_Girl, "suit_girl_beach"); // Not worn, because the cook is male.
        // Only a preview: the player doesn't own it.
        Wardrobe.Preview(OutfitManager.OutfitId.Hat_Boy, "hat_boy_crown", true);
        Assert.Equal(new() { [SkillId.CookSpeed] = 1, [SkillId.Charisma] = 1 }, Human.GetOutfitSkillValues());
        Assert.Equal(2, Wardrobe.GetSkillValues(forPreview: true)[SkillId.Negotiation]);
        Wardrobe.Adquire(OutfitManager.OutfitId.Hat_Boy, "hat_boy_bobble");
        Assert.Equal(2, Human.GetOutfitSkillValues()[SkillId.Charisma]); // One level each from the suit and the hat.
    }

    [Fact]
    public void Only_one_suit_is_rented_at_a_time_and_it_is_returned_when_the_rent_expires()
    {
        Begin();
        ModifiersManager.instance.ActivateModifier("RELEASE_SKIN");
        Assert.True(Wardrobe.TryRent(out var slot, out var suit, 0, 0, pb_purple: 1, 0, seed: 5));
        Wardrobe.TryRent(out _, out var secondSuit, 0, pb_blue: 1, 0, 0, seed: 6);
        Assert.Equal(suit, secondSuit);
        Wardrobe.Preview(slot, suit, true);
        Assert.NotEmpty(Human.GetOutfitSkillValues()); // While it's rented, the suit gives its skill bonuses.
        Saves.Load(0);
        Saves.Load(0);
        Play(1);
        Assert.Equal((suit, 1), (Wardrobe.GetItem(slot)!.GetSelection()!.name, Wardrobe.RentedOutfits.Count));
        GenderManager.instance.GenderId = GenderId.Female; // By then, the player has switched to the other cook.
        Wardrobe.OnRentExpired("RELEASE_SKIN");
        Saves.Load(0);
        Assert.Equal("suit_boy_default", Wardrobe.GetItem(slot)!.GetSelection()!.name);
        Assert.Empty(Wardrobe.RentedOutfits);
    }

    [Fact]
    public void Every_suit_that_can_be_rented_is_offered_at_some_time()
    {
        Begin();
        var rented = Enumerable
            .Range(0, 500)
            .Select(static seed =>
            {
                Wardrobe.TryRent(out _, out var suit, pb_green: .7f, 0, pb_purple: .3f, 0, seed);
                Wardrobe.ReturnRent();
                return suit;
            })
            .ToHashSet();
        var rentable = Wardrobe
            .Closet("Suits")
            .collection.FindAll(static suit =>
                suit
                    is {
                        Type: "NORMAL",
                        is_hidden: false,
                        rarity: OutfitManager.RarityId.Green or OutfitManager.RarityId.Purple
                    }
            );
        Assert.All(rentable, suit => Assert.Contains(suit.name, rented));
    }

    [Fact]
    public void Own_suit_is_worn_again_after_a_rent_even_if_the_system_clock_was_changed()
    {
        Begin();
        ModifiersManager.instance.ActivateModifier("RELEASE_SKIN");
        Wardrobe.TryRent(out var slot, out var suit, 0, 0, pb_purple: 1, 0, seed: 5);
        Wardrobe.Adquire(OutfitManager.OutfitId.Suits_Boy, "suit_boy_apron");
        Wardrobe.Preview(slot, "suit_boy_diner", false); // The player previews another suit first.
        Wardrobe.Preview(slot, suit, true);
        Calendar.Advance(TimeSpan.FromHours(-48));
        Play(1.1f);
        Calendar.Advance(TimeSpan.FromHours(23));
        Play(1.1f);
        Assert.Equal(suit, Wardrobe.GetItem(slot)!.GetSelection()!.name);
        Calendar.Advance(TimeSpan.FromHours(2)); // Meanwhile, the game is closed.
        Saves.Load(0);
        Play(1);
        Assert.Equal("suit_boy_apron", Wardrobe.GetItem(slot)!.GetSelection()!.name);
    }

    [Fact]
    public void Rented_suit_is_returned_even_while_another_is_previewed()
    {
        Begin();
        ModifiersManager.instance.ActivateModifier("RELEASE_SKIN");
        Wardrobe.TryRent(out var slot, out var suit, 0, 0, pb_purple: 1, 0, seed: 5);
        Wardrobe.Preview(slot, suit, true);
        var other = Wardrobe.GetItem(slot)!.collection.First(item => !item.IsCollected && item.name != suit).name;
        Wardrobe.Preview(slot, other, false);
        Wardrobe.OnRentExpired("RELEASE_SKIN");
        Assert.Equal(other, Wardrobe.GetItem(slot)!.GetSelection()!.name);
        Wardrobe.FlushPreview();
        Assert.Equal("suit_boy_default", Wardrobe.GetItem(slot)!.GetSelection()!.name);
    }
}
