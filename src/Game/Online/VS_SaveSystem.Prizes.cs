/*
 * Turns a player's rank in a finished season of duels into prizes. LoadWinners passes ReadPrizes
 * on, which fills the two fields that the rest depends on; until it has run, the nails come to 0
 * and no rank has a chest. GetTournamentPrize then gives the nails, while the chest can either be
 * looked up without drawing anything or be drawn. A draw walks through the prizes of the rank's
 * preset, and each prize tests its own unit to find out which of four lists it belongs to. Nothing
 * drawn is stored here, so a caller that shows a chest and then pays it out has to keep the lists
 * from a single call.
 */
using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Online;

/// <remarks>
/// Determines the prizes for the best players of a season: nails, the currency of the duel shop, for the best ten, and
/// a chest for the best three. The amounts are only known once the winners have been loaded.
/// </remarks>
public sealed partial class VS_SaveSystem
{
    /// <summary>
    /// The prizes of a rank are not alternatives: a chest yields an amount of each. The keys
    /// correspond to the fields of PresetsArray and its nested classes, and a unit has to be one
    /// that PrizeDTO recognises, or the prize is skipped. Amounts of money are limits before
    /// rounding.
    /// </summary>
    const string BM_CHEST_REWARDS =
        """{"presets":[{"rank":1,"prizes":[{"unit":"COINS","min":10000,"max":15000},{"unit":"GEMS","min":48,"max":80},{"unit":"TICKETS","min":15,"max":20},"""
        + """{"unit":"PU-SPD","min":4,"max":4},{"unit":"PU-DRN","min":4,"max":4},{"unit":"PU-COO","min":4,"max":4},{"unit":"PU-FRE","min":4,"max":4},"""
        + """{"unit":"DECOBILLS","min":240,"max":400}]},{"rank":2,"prizes":[{"unit":"COINS","min":5000,"max":10000},{"unit":"GEMS","min":24,"max":48},"""
        + """{"unit":"TICKETS","min":10,"max":15},{"unit":"PU-SPD","min":3,"max":3},{"unit":"PU-DRN","min":3,"max":3},{"unit":"PU-COO","min":3,"max":3},"""
        + """{"unit":"PU-FRE","min":3,"max":3},{"unit":"DECOBILLS","min":120,"max":240}]},{"rank":3,"prizes":[{"unit":"COINS","min":2500,"max":5000},"""
        + """{"unit":"GEMS","min":12,"max":24},{"unit":"TICKETS","min":5,"max":10},{"unit":"PU-SPD","min":2,"max":2},{"unit":"PU-DRN","min":2,"max":2},"""
        + """{"unit":"PU-COO","min":2,"max":2},{"unit":"PU-FRE","min":2,"max":2},{"unit":"DECOBILLS","min":60,"max":120}]}]}""";

    PresetsArray? winners_presets;
    ChainInt? winners_base_prizes;

    void ReadPrizes()
    {
        // The presets are constant, so they are parsed only once. The nails come from remote
        // configuration and are read again on each call.
        winners_presets ??= JsonHelper.Parse<PresetsArray>(BM_CHEST_REWARDS);
        winners_base_prizes = new(Tracking.instance.GetRemoteValue("prize_base_tournament_bm"));
    }

    /// <summary>
    /// Ranks start at 1 but the configured amounts at index 0, so rank 1 reads index 0.
    /// </summary>
    public CurrencySTO GetTournamentPrize(int rank) =>
        new(CurrencyId.Nails, winners_base_prizes?.GetValue(rank - 1, 0) ?? 0, "bm");

    /// <summary>
    /// Chooses the contents of a chest at random, so each call gives another result. Only the best three players have a
    /// chest.
    /// </summary>
    public void GetTournamentChestPrize(
        int rank,
        out List<OutfitCatalogManager.OutfitOfferPieceDTO> outfit_prizes,
        out List<CurrencySTO> currency_prizes,
        out List<TokenEventManager.EventPrizeDTO> event_prizes,
        out List<PowerUpManager.PowerUpPrizeDTO> pu_prizes
    )
    {
        // The lists are created before the lookup, so a rank without a chest leaves the caller
        // with four empty lists, not null.
        outfit_prizes = [];
        currency_prizes = [];
        event_prizes = [];
        pu_prizes = [];
        GetTournamentChestPossiblePrizes(rank)?.InsertPrize(outfit_prizes, currency_prizes, event_prizes, pu_prizes);
    }

    /// <summary>Returns what a chest may contain, or null if there is no chest for this rank.</summary>
    public PresetsArray.PresetDTO? GetTournamentChestPossiblePrizes(int rank) => winners_presets?.GetPreset(rank);

    public sealed class PresetsArray
    {
        public List<PresetDTO> presets = [];

        /// <summary>
        /// If two presets had the same rank, the first would count.
        /// </summary>
        public PresetDTO? GetPreset(int rank) => presets.Find(preset => preset.rank == rank);

        public sealed class PresetDTO
        {
            public int rank;
            public List<PrizeDTO> prizes = [];

            public void InsertPrize(
                List<OutfitCatalogManager.OutfitOfferPieceDTO> outfit_prizes,
                List<CurrencySTO> currency_prizes,
                List<TokenEventManager.EventPrizeDTO> event_prizes,
                List<PowerUpManager.PowerUpPrizeDTO> pu_prizes
            )
            {
                // Each prize ends up in one list at most, because the chain stops at the first
                // kind that accepts it. A unit that no kind accepts adds nothing and raises no
                // error. The lists are only appended to, so whatever they already hold stays.
                foreach (var prize in prizes)
                    if (prize.GetCurrencyPrize(out var currency))
                        currency_prizes.Add(currency);
                    else if (prize.GetEventCurrencyPrize(out var tokens))
                        event_prizes.AddRange(tokens);
                    else if (prize.GetPowerUpPrize(out var powerUp))
                        pu_prizes.Add(powerUp);
                    else if (prize.GetOutfitPrize(out var piece, out var quantity))
                        outfit_prizes.AddRange(Enumerable.Repeat(piece, quantity));
            }

            /// <summary>A prize with a random amount between <see cref="min"/> and <see cref="max"/>.</summary>
            public sealed class PrizeDTO
            {
                const string Outfit = "ROPA-";

                /// <summary>
                /// Translates the units of the JSON, which differ from the enum's names in places,
                /// such as SUPPLIES for Ingredients. Upper and lower case matter.
                /// </summary>
                static readonly Dictionary<string, CurrencyId> currencies = new()
                {
                    ["COINS"] = CurrencyId.Coins,
                    ["GEMS"] = CurrencyId.Gems,
                    ["SUPPLIES"] = CurrencyId.Ingredients,
                    ["NAILS"] = CurrencyId.Nails,
                    ["TICKETS"] = CurrencyId.Tickets,
                    ["DECOBILLS"] = CurrencyId.TicketsDecos,
                };

                public string unit = "";
                /// <summary>
                /// Both limits are inclusive and apply before rounding, so money can fall outside
                /// them: 12 to 24 gems become 10 to 25.
                /// </summary>
                public int min;
                public int max;

                /// <summary>The smallest and the largest amount that the player can get.</summary>
                public (int Least, int Most) Range =>
                    IsCurrency(out _) || IsEventCurrency() ? (Round(min), Round(max)) : (min, max);

                public bool IsCurrency(out CurrencyId currencyId) => currencies.TryGetValue(unit, out currencyId);

                public bool IsEventCurrency() => unit == "TOKEN";

                public bool IsPowerUp([NotNullWhen(true)] out string? powerupId)
                {
                    powerupId = PowerUpTable.FindByCode(unit);
                    return powerupId is not null;
                }

                /// <summary>Returns true if the prize is clothing, which is always a suit.</summary>
                public bool IsOutfit(out OutfitManager.OutfitId outfitId, out OutfitManager.RarityId rarity)
                {
                    // Both out values are set even if the unit isn't clothing, so they only mean
                    // something when the result is true. A unit with the prefix but an unlisted
                    // ending counts as green.
                    outfitId = OutfitManager.RentalCategory();
                    rarity = unit switch
                    {
                        "ROPA-1" => OutfitManager.RarityId.Blue,
                        "ROPA-2" => OutfitManager.RarityId.Purple,
                        "ROPA-3" => OutfitManager.RarityId.Orange,
                        _ => OutfitManager.RarityId.Green,
                    };
                    return unit.StartsWith(Outfit, StringComparison.Ordinal);
                }

                public bool GetCurrencyPrize(out CurrencySTO prize)
                {
                    var isKnown = IsCurrency(out var currency);
                    prize = isKnown ? new(currency, Round(Draw()), "bm") : default;
                    return isKnown;
                }

                public bool GetEventCurrencyPrize(out List<TokenEventManager.EventPrizeDTO> prizes)
                {
                    // The amount is drawn and rounded first, then TokenEventManager turns it into
                    // prizes. The result is true for a token even if that list is empty.
                    prizes = IsEventCurrency() ? TokenEventManager.instance.GetPrizes(Round(Draw())) : [];
                    return IsEventCurrency();
                }

                public bool GetPowerUpPrize(out PowerUpManager.PowerUpPrizeDTO prize)
                {
                    var isKnown = IsPowerUp(out var powerUp);
                    // Power-ups are counted in pieces and must not be rounded like money: 4 would
                    // become 5, and 2 would become 0.
                    prize = isKnown ? new(powerUp!, Draw(), "bm") : default;
                    return isKnown;
                }

                public bool GetOutfitPrize(
                    [NotNullWhen(true)] out OutfitCatalogManager.OutfitOfferPieceDTO? piece,
                    out int quantity
                )
                {
                    piece = null;
                    quantity = 0;
                    if (!IsOutfit(out var kind, out var rarity))
                        return false;
                    // Without a suit of this rarity the method returns false, and InsertPrize
                    // leaves the prize out without a replacement.
                    if (
                        OutfitManager.instance.GetItem(kind)?.GetRandomGift(rarity, exclude_collected: false)
                        is not { } suit
                    )
                        return false;
                    piece = new(kind, suit.name);
                    // The quantity multiplies one suit: InsertPrize repeats this same piece, so a
                    // quantity of 2 gives the same suit twice, not two different ones.
                    quantity = Draw();
                    return true;
                }

                /// <summary>
                /// The upper bound is exclusive, hence the + 1: limits of 4 and 4 give exactly 4.
                /// </summary>
                int Draw() => Chance.Shared.Next(min, max + 1);

                /// <summary>Rounds an amount of money to a multiple of 5, because nobody wants 57 gems.</summary>
                static int Round(int amount) => (int)MathF.Round(amount / 5f) * 5;
            }
        }
    }
}
