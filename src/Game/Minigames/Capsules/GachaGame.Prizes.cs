using static Kettlorum.Game.OutfitManager;

namespace Kettlorum.Game;

/// <remarks>What falls out. It is the player's at once.</remarks>
public partial class GachaGame
{
    const string FirstPrize = "FIRST_PRIZE", SeasonPrize = "COMPLETE-PROGRESS-EVENT", SeasonSuit = "Suits - Event", Keychain = "KEYCHAIN", Dance = "Dances";

    /// <summary>What a capsule may hold.</summary>
    /// <param name="prize_type">"KEYCHAIN", "Suits - Event", or what to wear or dance and how rare it is: "Hat - Green".</param>
    /// <param name="weight">How often it comes, beside the others.</param>
    public sealed record GachaPrizeDTO(string prize_type, float weight)
    {
        internal bool IsKeychain => prize_type == Keychain;

        /// <summary>The kind without the cook's gender: "Hat".</summary>
        public string Kind => prize_type.Split(" - ")[0];

        /// <summary>A season's suit is as rare as any.</summary>
        public RarityId Rarity => prize_type == SeasonSuit ? RarityId.Orange : Enum.Parse<RarityId>(prize_type.Split(" - ")[1]);
    }

    /// <param name="Refund">What comes back for a thing that the player had already.</param>
    internal readonly record struct WonOutfit(OutfitLevelDTO Item, CurrencySTO? Refund);

    /// <inheritdoc cref="WonOutfit"/>
    internal readonly record struct WonDance(DanceLevelDTO Item, CurrencySTO? Refund);

    internal readonly record struct WonKeychain(GachaLevelDTO Item, bool IsNew);

    readonly List<WonOutfit> outfits = [];
    readonly List<WonDance> dances = [];
    readonly List<WonKeychain> keychains = [];

    static GachaManager.GachaGameEvent Season => GachaManager.instance.gacha_event;

    void Draw(int plays, bool First_Play)
    {
        outfits.Clear();
        dances.Clear();
        keychains.Clear();
        var isSeasonFull = Season.E_Event_IsAviable() && Season.Current_Progress >= Season.Target_Progress;
        GachaPrizeDTO[] certain = First_Play ? [new(FirstPrize, 1)] : isSeasonFull ? [new(SeasonPrize, 1)] : [];
        var drawn = new WeightedRandomSelector<GachaPrizeDTO>(GachaManager.instance.Prizes, static prize => prize.weight).Select(plays - certain.Length);
        foreach (var prize in certain.Concat(drawn)) Give(prize);
        LocalTracking.Register_AddValue(LocalTracking.GetChecksum("SpinGacha"), 1);
        if (keychains.Count > 0) LocalTracking.Register_AddValue(LocalTracking.GetChecksum("SpinGachaKeychain"), keychains.Count);
    }

    void Give(GachaPrizeDTO prize)
    {
        switch (prize.prize_type)
        {
            case FirstPrize:
                GiveOutfit(OutfitManager.instance.GetItemSelection(GenderManager.instance.IsBoy ? GameConfig.FIRST_PRIZE_GACHAGAME_BOY : GameConfig.FIRST_PRIZE_GACHAGAME));
                break;
            case Keychain:
                keychains.Add(GachaManager.instance.Win(GachaManager.instance.Album.GetRandomGift()));
                break;
            case SeasonPrize:
                Season.ResetProgres();
                GiveSuitOfSeason();
                break;
            case SeasonSuit:
                GiveSuitOfSeason();
                break;
            case var _ when prize.Kind == Dance:
                GiveDance(DanceManager.instance.Dances.GetRandomGift((DanceManager.RarityId)prize.Rarity));
                break;
            default:
                GiveOutfit(OutfitManager.instance.Closet(prize.Kind).GetRandomGift(prize.Rarity, exclude_collected: false));
                break;
        }
    }

    /// <summary>Out of season, any that is as rare.</summary>
    void GiveSuitOfSeason()
    {
        if (Season.E_Event_IsAviable())
        {
            GiveOutfit(OutfitManager.instance.GetItemSelection(Season.Outfit_CurrentEvent_id));
            Season.CompleteProgressEvent();
        }
        else GiveOutfit(OutfitManager.instance.Closet("Suits").GetRandomGachaGift());
    }

    void GiveOutfit(OutfitLevelDTO? item)
    {
        if (item is null) throw Empty;
        outfits.Add(new(item, OutfitManager.instance.Win(new(item.id, item.name))));
    }

    void GiveDance(DanceLevelDTO? item)
    {
        if (item is null) throw Empty;
        dances.Add(new(item, DanceManager.instance.Win(new(item.id, item.name))));
    }

    static InvalidDataException Empty => new("capsules.json: there is nothing for one of its prizes.");
}
