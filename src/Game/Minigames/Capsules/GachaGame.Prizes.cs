using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Minigames;

/// <remarks>This part picks the random prizes of a turn, and gives them to the player immediately.</remarks>
public partial class GachaGame
{
    const string FirstPrize = "FIRST_PRIZE";
    const string SeasonPrize = "COMPLETE-PROGRESS-EVENT";
    const string SeasonSuit = "Suits - Event";
    const string SeasonDance = "Dances - Event";
    const string Keychain = "KEYCHAIN";
    const string Dance = "Dances";

    /// <summary>A type of prize that a capsule may contain.</summary>
    /// <param name="prize_type">
    /// "KEYCHAIN", "Suits - Event", "Dances - Event", or a kind of item and its rarity, such as "Hat - Green".
    /// </param>
    /// <param name="weight">How likely this prize is, compared with the others.</param>
    public sealed record GachaPrizeDTO(string prize_type, float weight)
    {
        /// <summary>The kind of prize, such as "Hat". It's the same for boys and girls.</summary>
        public string Kind => prize_type.Split(" - ")[0];

        /// <summary>
        /// The rarity of the items from which the prize is picked. It doesn't apply to "Suits - Event" while the suit
        /// of a season can be won, because the prize then is that suit. Throws an exception for keychains and "Dances -
        /// Event", which have no fixed rarity.
        /// </summary>
        public RarityId Rarity =>
            prize_type == SeasonSuit ? RarityId.Orange : Enum.Parse<RarityId>(prize_type.Split(" - ")[1]);

        /// <summary>The probability that this prize, if it's drawn now, has the given rarity.</summary>
        public float ChanceOf(RarityId rarity) =>
            prize_type switch
            {
                Keychain => GachaDTO.ChanceOf((GachaManager.RarityId)rarity),
                SeasonDance => DanceManager.instance.Dances.GachaChanceOf((DanceManager.RarityId)rarity),
                SeasonSuit when Season.E_Event_IsAviable() => SuitInSeason?.rarity == rarity ? 1 : 0,
                _ => Rarity == rarity ? 1 : 0,
            };

        /// <summary>
        /// Returns true if the given item is a prize of this type. Of all items from past seasons, only suits of the
        /// highest rarity can still be won.
        /// </summary>
        /// <param name="kind">The item's kind, in the form of <see cref="Kind"/>.</param>
        internal bool MayBe(string kind, OutfitLevelDTO item) =>
            Kind == kind
            && Rarity == item.rarity
            && (item.Type == "NORMAL" || prize_type == SeasonSuit && item.Type == "EVENT");
    }

    /// <summary>The prizes of the latest turn.</summary>
    PopupClaimPrizeDTO won = new();

    static GachaManager.GachaGameEvent Season => GachaManager.instance.gacha_event;

    static OutfitLevelDTO? SuitInSeason => OutfitManager.instance.GetItemSelection(Season.Outfit_CurrentEvent_id);

    void Draw(int plays, bool First_Play)
    {
        var isSeasonFull = Season.E_Event_IsAviable() && Season.Current_Progress >= Season.Target_Progress;
        GachaPrizeDTO[] certain =
            First_Play ? [new(FirstPrize, 1)]
            : isSeasonFull ? [new(SeasonPrize, 1)]
            : [];
        var drawn = new WeightedRandomSelector<GachaPrizeDTO>(
            GachaManager.instance.Prizes,
            static prize => prize.weight
        ).Select(plays - certain.Length);
        won = new()
        {
            GeneralPopupId = PopupId.ClaimGacha,
            loc_title = isSeasonFull && !First_Play ? "capsule_event_suit" : "",
        };
        foreach (var prize in certain.Concat(drawn))
        {
            // Each prize is given before the next one is chosen, because that choice may depend on what the player has.
            foreach (var found in Find(prize))
            {
                found.Give();
                won.Prizes.Add(found);
            }
        }
        MissionCount.SpinGacha.Add(1);
        var keychains = won.Prizes.Count(static prize => prize is PopupClaimKeychain);
        if (keychains > 0)
            MissionCount.SpinGachaKeychain.Add(keychains);
    }

    static IEnumerable<Prize> Find(GachaPrizeDTO prize)
    {
        switch (prize.prize_type)
        {
            case FirstPrize:
                var first = GenderManager.instance.IsBoy
                    ? GameConfig.FIRST_PRIZE_GACHAGAME_BOY
                    : GameConfig.FIRST_PRIZE_GACHAGAME;
                return Clothes(OutfitManager.instance.GetItemSelection(first));
            case Keychain:
                return [new PopupClaimKeychain(GachaManager.instance.Album.GetRandomGift())];
            case SeasonPrize:
                Season.ResetProgres();
                return SuitOfSeason();
            case SeasonSuit:
                return SuitOfSeason();
            case SeasonDance:
                return Steps(DanceManager.instance.Dances.GetRandomGacha());
            case var _ when prize.Kind == Dance:
                return Steps(DanceManager.instance.Dances.GetRandomGift((DanceManager.RarityId)prize.Rarity));
            default:
                return Clothes(
                    OutfitManager.instance.Closet(prize.Kind).GetRandomGift(prize.Rarity, exclude_collected: false)
                );
        }
    }

    /// <summary>The current season's suit, or a random one if there is no season.</summary>
    static IEnumerable<Prize> SuitOfSeason()
    {
        if (!Season.E_Event_IsAviable())
            return Clothes(OutfitManager.instance.Closet("Suits").GetRandomGachaGift());
        var suit = Clothes(SuitInSeason);
        Season.CompleteProgressEvent();
        return suit;
    }

    /// <summary>
    /// The prizes for an item of clothing: the item itself and, for some suits, a dance that can only be danced in that
    /// suit.
    /// </summary>
    static IEnumerable<Prize> Clothes(OutfitLevelDTO? item)
    {
        if (item is null)
            throw Empty;
        IEnumerable<Prize> dance = DanceManager.instance.HasDanceBlockedByExclusive(item.name, out var name)
            ? Steps(DanceManager.instance.Dances.GetSelection(name))
            : [];
        return [new PopupClaimOutfitPrize(item), .. dance];
    }

    static IEnumerable<Prize> Steps(DanceLevelDTO? dance) =>
        [new PopupClaimDancePrize(dance ?? throw Empty, is_gacha: true)];

    static InvalidDataException Empty => new("capsules.json: the game has no item for one of the prizes.");
}
