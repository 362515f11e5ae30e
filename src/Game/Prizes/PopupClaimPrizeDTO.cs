using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Prizes;

/// <summary>
/// Everything that a player wins at once, outside of a day. Whoever hands out prizes fills one of these and gives it to
/// <see cref="PopupClaimPrize.CreateSequence"/>, which gives all of it, saves it and shows it.
/// </summary>
/// <remarks>Mark your prize as taken in the same frame: the mark and the prize are then saved together, so that neither can be there without the other.</remarks>
public sealed partial class PopupClaimPrizeDTO
{
    /// <summary>The popup's title. Empty: congratulations.</summary>
    public string loc_title = "";

    /// <summary>ClaimPrize, ClaimPrizeWithMessage or ClaimPrizePack.</summary>
    public PopupId GeneralPopupId = PopupId.ClaimPrize;

    /// <summary>One of <see cref="PopupClaimPrize.ChestType"/>, or of <see cref="PopupClaimPrizePack.DideruType"/> in a pack.</summary>
    public int ChestType;

    /// <summary>The chest is one of a mini-game's.</summary>
    public bool has_minigame_chest;
    public int MinigameChestType;

    /// <summary>What it comes out of, where that is no chest.</summary>
    internal PrizeChest.Look? ComesIn;

    /// <summary>A single prize that flies does so from here, without a popup. On the screen.</summary>
    public Vector2? SingleCurrencyEmitPos;

    /// <summary>A single prize that flies does so from wherever this object is by then.</summary>
    public SceneObject? SingleCurrencyEmitOrigin;

    /// <summary>The player's hand is on a board, and spices fly there as money does: no crate comes between.</summary>
    public bool IsInGame;

    /// <summary>All that is won. Whoever has no use for the lists by kind below puts it here.</summary>
    public List<Prize> Prizes { get; init; } = [];

    /// <summary>False when the player has the money, time and helpers of the lists below already, and only needs to see them.</summary>
    public bool EmitShoudPay = true;

    /// <summary>Each currency, and the place of its first piece.</summary>
    readonly Dictionary<CurrencyId, int> dict_currencies = [];

    // A list is kept as it is given. Null is no list: the old one stays.
    [AllowNull]
    public List<OutfitCatalogManager.OutfitOfferPieceDTO> Pieces_outfit
    {
        get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<CurrencySTO> Pieces_currency
    {
        private get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<TokenEventManager.EventPrizeDTO> Pieces_event
    {
        get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<HarvestEventManager.EventPrizeDTO> Pieces_event_harvest
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>They are in the player's stock already.</summary>
    [AllowNull]
    public List<IngredientManager.IngredientPrizeDTO> Pieces_species
    {
        get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<PowerUpManager.PowerUpPrizeDTO> Pieces_powerup
    {
        get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<DanceManager.DanceOfferPieceDTO> Pieces_dance
    {
        get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<BalanceManager.UnlimitedRefillId> Pieces_unlimited
    {
        get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<GachaManager.GachaSpinPrizeDTO> Pieces_gacha_spin
    {
        get;
        set => field = value ?? field;
    } = [];

    [AllowNull]
    public List<GachaManager.KeychainPieceDTO> Pieces_keychain
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>Only a picture each, by name.</summary>
    [AllowNull]
    public List<string> Pieces_Generics
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>Lucky bags, by the product that they belong to, and what may be in each. No budget is 0.</summary>
    [AllowNull]
    public List<string> Pieces_fukus
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <inheritdoc cref="Pieces_fukus"/>
    [AllowNull]
    public List<float> Pieces_fukus_budgets
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>One card each; the numbers are not shown.</summary>
    [AllowNull]
    public List<int> Pieces_boost_skills
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>Turns of the prank wheel that are safe.</summary>
    [AllowNull]
    public List<int> Pieces_prankless_spin
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <param name="merge">One piece for each currency.</param>
    public List<CurrencySTO> GetPieces_currency(bool merge)
    {
        if (merge)
            MergeByCurrency();
        return Pieces_currency;
    }

    /// <summary>Adds up what is of one currency, in its first piece. Nothing, and the tokens of an event, fall out.</summary>
    public void MergeByCurrency()
    {
        dict_currencies.Clear();
        var pieces = Pieces_currency;
        for (var i = 0; i < pieces.Count; )
        {
            var piece = pieces[i];
            var counts = piece.currency_id != CurrencyId.TokenAF22 && piece.value != 0;
            if (counts && dict_currencies.TryAdd(piece.currency_id, i))
            {
                i++;
                continue;
            }
            if (counts)
            {
                var first = dict_currencies[piece.currency_id];
                pieces[first] = pieces[first] with { value = pieces[first].value + piece.value };
            }
            pieces.RemoveAt(i);
        }
    }

    public void AddSpecies(IEnumerable<IngredientManager.IngredientPrizeDTO> toAdd)
    {
        foreach (var piece in toAdd)
        {
            if (Pieces_species.Find(other => other.ingredient_id == piece.ingredient_id) is { } same)
                same.quantity += piece.quantity;
            else
                Pieces_species.Add(piece);
        }
    }

    /// <summary>Null when all that is won is to be shown in a popup.</summary>
    public Vector2? GetSingleEmitPos() =>
        SingleCurrencyEmitOrigin is { IsGone: false } origin ? origin.WorldPosition : SingleCurrencyEmitPos;
}
