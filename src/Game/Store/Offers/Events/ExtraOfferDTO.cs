using System.Text.Json;
using static Kettlorum.Game.Store.PurchaseManager;

namespace Kettlorum.Game.Store;

/// <summary>
/// An extra offer: when it's available and for how long, how many times the player can buy it, what it contains and
/// what it costs.
/// </summary>
public sealed class ExtraOfferDTO
{
    public string id { get; }

    /// <summary>The offer's name in analytics.</summary>
    public string bundle_id => $"offer/{id.ToLowerInvariant()}";

    /// <summary>How long the offer is available, in seconds.</summary>
    public int cooldown { get; }

    /// <summary>How many times the player can buy the offer. If it's less than 1, there is no limit.</summary>
    public int stock { get; }

    public DateTime activation_date { get; }

    /// <summary>True if the contents depend on what the player needs.</summary>
    public bool is_smart { get; }

    public IReadOnlyList<OfferDTO3> offer_variants { get; }

    /// <summary>How many times the player has bought the offer.</summary>
    public int consumes { get; set; }

    internal ExtraOfferDTO(JsonElement json)
    {
        id = json.GetProperty(nameof(bundle_id)).GetString() ?? "";
        cooldown = json.GetProperty(nameof(cooldown)).GetInt32();
        stock = json.GetProperty(nameof(stock)).GetInt32();
        is_smart = json.GetProperty(nameof(is_smart)).GetRawText() == "1";
        if (json.TryGetProperty("every_year", out var day))
        {
            activation_date = YearlySeason.Latest(day.GetString() ?? "", Clock.UtcNow);
            id += $"{activation_date:yy}";
        }
        else
            activation_date = DateTimeOffset
                .FromUnixTimeSeconds(json.GetProperty(nameof(activation_date)).GetInt64())
                .UtcDateTime;
        offer_variants = [.. json.GetProperty("variants").EnumerateArray().Select(ReadVariant)];
        if (offer_variants.Count == 0)
            throw new FormatException($"Extra offer '{id}' has no variants, so there is nothing to sell.");
    }

    int Elapsed => (int)Math.Clamp((Clock.UtcNow - activation_date).TotalSeconds, int.MinValue, int.MaxValue);

    public bool IsAvailable() =>
        Clock.UtcNow >= activation_date && Elapsed <= cooldown && (stock < 1 || consumes < stock);

    /// <summary>Seconds until the offer expires.</summary>
    public int GetETA() => Math.Max(cooldown - Math.Max(Elapsed, 0), 0);

    /// <summary>Returns the variant with this index. If there are fewer variants, returns the last one.</summary>
    public OfferDTO3 GetVariant(int index) => offer_variants[Math.Clamp(index, 0, offer_variants.Count - 1)];

    /// <summary>Returns null if the offer isn't sold under this store id.</summary>
    public OfferDTO3? FindVariant(string pid) => offer_variants.FirstOrDefault(variant => variant.pid == pid);

    /// <param name="smart_dto">The new contents.</param>
    /// <param name="overrideOutfit">A suit for a male cook and one for a female cook, or an empty list.</param>
    /// <param name="Reset_offers">
    /// If true, the offer's own clothes are removed even if <paramref name="overrideOutfit"/> is empty.
    /// </param>
    internal void SetSmartOffer(ExtraSmartOfferDTO smart_dto, IReadOnlyList<string> overrideOutfit, bool Reset_offers)
    {
        foreach (var variant in offer_variants)
        {
            variant.rewards = smart_dto.rewards;
            variant.refills = smart_dto.refills;
            variant.species = smart_dto.species;
            variant.powerups = smart_dto.powerups;
            variant.keychains = smart_dto.keychains;
            if (overrideOutfit is [var boySuit, var girlSuit])
            {
                if (variant.outfits.Count == 0)
                    variant.outfits.Add(
                        new()
                        {
                            boyId = OutfitManager.OutfitId.Suits_Boy,
                            girlId = OutfitManager.OutfitId.Suits_Girl,
                            rarity = OutfitManager.RarityId.Orange,
                        }
                    );
                variant.outfits[0].boyNames = [boySuit];
                variant.outfits[0].girlNames = [girlSuit];
            }
            else if (Reset_offers)
                variant.outfits = [];
        }
    }

    static OfferDTO3 ReadVariant(JsonElement json)
    {
        var pid = json.GetProperty("Pid").GetString() ?? "";
        var variant = new OfferDTO3(pid)
        {
            offer = json.GetProperty("offer").GetSingle(),
            value = json.GetProperty("value").GetSingle(),
            loc_title = json.GetProperty("localization_id").GetString() ?? "",
            icon_id = $"interface/store/{pid[(pid.LastIndexOf('.') + 1)..]}",
        };
        foreach (var reward in json.GetProperty("rewards").EnumerateArray())
        foreach (var member in reward.EnumerateObject())
            if (readers.TryGetValue(member.Name, out var add))
                add(variant, member.Value);
        return variant;
    }

    /// <summary>What an offer can contain, by its name in JSON. Each kind has its own format.</summary>
    static readonly Dictionary<string, Action<OfferDTO3, JsonElement>> readers = new()
    {
        ["freespins"] = static (offer, json) => offer.gacha_spins.Add(json.GetInt32()),
        ["spices"] = static (offer, json) => offer.species.Add(json.GetInt32()),
        ["u_refills"] = static (offer, json) =>
            offer.refills.AddRange(json.EnumerateArray().Select(Named<BalanceManager.UnlimitedRefillId>)),
        ["currencies"] = static (offer, json) =>
            offer.rewards.AddRange(
                json.EnumerateArray()
                    .Select(static amount => new CurrencySTO(
                        Named<CurrencyId>(amount.GetProperty(nameof(id))),
                        amount.GetProperty("q").GetSingle(),
                        "source_event"
                    ))
            ),
        ["powerups"] = static (offer, json) =>
            offer.powerups.AddRange(
                json.EnumerateArray()
                    .Select(static power => new PowerUpPrize(
                        power.GetProperty(nameof(id)).GetString()!,
                        power.GetProperty("q").GetInt32()
                    ))
            ),
        ["fuku"] = static (offer, json) =>
        {
            offer.fukus.Add(json.GetProperty(nameof(id)).GetString()!);
            offer.fukus_budget.Add(json.GetProperty("budget").GetSingle());
        },
        ["outfits"] = static (offer, json) => offer.outfits.AddRange(json.EnumerateArray().Select(ReadOutfit)),
        ["dances"] = static (offer, json) =>
            offer.dances.AddRange(
                json.EnumerateArray()
                    .Select(static dance => new DancePrize
                    {
                        catId = DanceManager.DanceId.Dance,
                        rarity = Named<DanceManager.RarityId>(dance.GetProperty("rarity")),
                        danceNames = Names(dance),
                    })
            ),
        ["keychains"] = static (offer, json) =>
            offer.keychains.AddRange(
                json.EnumerateArray()
                    .Select(static piece => new KeychainPrize
                    {
                        catId = GachaManager.GachaId.Keychain,
                        rarity = Named<GachaManager.RarityId>(piece.GetProperty("rarity")),
                        keychainNames = Names(piece),
                    })
            ),
    };

    /// <summary>Reads a suit. In the list of names, those for male and female cooks alternate.</summary>
    static OutfitPrize ReadOutfit(JsonElement json)
    {
        var kinds = json.GetProperty("category");
        var names = Names(json);
        return new()
        {
            boyId = Named<OutfitManager.OutfitId>(kinds[0]),
            girlId = Named<OutfitManager.OutfitId>(kinds[1]),
            rarity = Named<OutfitManager.RarityId>(json.GetProperty("rarity")),
            boyNames = [.. names.Where(static (_, i) => i % 2 == 0)],
            girlNames = [.. names.Where(static (_, i) => i % 2 == 1)],
        };
    }

    static List<string> Names(JsonElement json) =>
        [.. json.GetProperty(nameof(id)).EnumerateArray().Select(static name => name.GetString() ?? "")];

    /// <summary>
    /// Reads a value of an enum. If this version of the game doesn't know the name, returns the first value.
    /// </summary>
    static T Named<T>(JsonElement json)
        where T : struct, Enum =>
        Enum.TryParse<T>(json.GetString(), out var value) && Enum.IsDefined(value) ? value : default;
}

/// <summary>One of the possible contents for extra offers that adapt to what the player needs.</summary>
public sealed class ExtraSmartOfferDTO
{
    /// <summary>The name of these contents, such as "Bundle-01".</summary>
    public string bundle_id = "";

    public List<CurrencySTO> rewards = [];
    public List<BalanceManager.UnlimitedRefillId> refills = [];
    public List<int> species = [];
    public List<PowerUpPrize> powerups = [];
    public List<KeychainPrize> keychains = [];
}
