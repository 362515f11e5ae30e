using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Prizes;

/// <summary>
/// Everything that a player wins at the same time, outside a day. To hand out prizes, fill one of these and pass it to
/// <see cref="PopupClaimPrize.CreateSequence"/>, which gives the player all of them, saves the game and shows them.
/// </summary>
/// <remarks>
/// If you record that the player has received the prizes, do it in the same frame. The record and the prizes are then
/// saved together, so neither can exist without the other.
/// </remarks>
public sealed partial class PopupClaimPrizeDTO
{
    /// <summary>The text id of the popup's title. If empty, the title congratulates the player.</summary>
    public string loc_title = "";

    /// <summary>The popup that shows the prizes: ClaimPrize, ClaimPrizeWithMessage or ClaimPrizePack.</summary>
    public PopupId GeneralPopupId = PopupId.ClaimPrize;

    /// <summary>
    /// One of <see cref="PopupClaimPrize.ChestType"/> or, for ClaimPrizePack, of
    /// <see cref="PopupClaimPrizePack.DideruType"/>.
    /// </summary>
    public int ChestType;

    /// <summary>
    /// True if the chest belongs to a minigame. <see cref="MinigameChestType"/> then replaces <see cref="ChestType"/>.
    /// </summary>
    public bool has_minigame_chest;
    public int MinigameChestType;

    /// <summary>What the prizes come out of, if it isn't one of the chests.</summary>
    internal PrizeChest.Look? Container;

    /// <summary>
    /// Where on the screen a single prize starts to fly, without a popup. If this and
    /// <see cref="SingleCurrencyEmitOrigin"/> are null, a popup shows the prize.
    /// </summary>
    public Vector2? SingleCurrencyEmitPos;

    /// <summary>
    /// The object from which a single prize starts to fly, even if the object has moved in the meantime. While it
    /// exists, it replaces <see cref="SingleCurrencyEmitPos"/>.
    /// </summary>
    public SceneObject? SingleCurrencyEmitOrigin;

    /// <summary>
    /// True if the prizes were won in the middle of a minigame. Spices then fly to the player without a popup, as money
    /// does.
    /// </summary>
    public bool IsInGame;

    /// <summary>
    /// All prizes. Add prizes here. Each of the lists below is for one kind of prize, and only useful if you already
    /// have prizes in its format.
    /// </summary>
    public List<Prize> Prizes { get; init; } = [];

    /// <summary>
    /// False if the player already has the money, free time, power-ups and free turns in the lists below. The popup
    /// then only shows them.
    /// </summary>
    public bool EmitShoudPay = true;

    /// <summary>The index of each currency's first entry in <see cref="Pieces_currency"/>.</summary>
    readonly Dictionary<CurrencyId, int> dict_currencies = [];

    // These setters keep the list that they're given, not a copy. If they're given null, nothing changes.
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

    /// <summary>Spices that have already been given to the player, so that the popup only has to show them.</summary>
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

    /// <summary>The names of pictures. Each is shown on a card of its own, and gives the player nothing.</summary>
    [AllowNull]
    public List<string> Pieces_Generics
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>The store ids of the lucky bags.</summary>
    [AllowNull]
    public List<string> Pieces_fukus
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>
    /// The budget for the contents of each lucky bag in <see cref="Pieces_fukus"/>; 0 for the usual budget.
    /// </summary>
    [AllowNull]
    public List<float> Pieces_fukus_budgets
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>Skill boosts. Each entry adds one card, and its value is ignored.</summary>
    [AllowNull]
    public List<int> Pieces_boost_skills
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <summary>For each prize, the number of spins of the carousel. These spins can't stop at a prank.</summary>
    [AllowNull]
    public List<int> Pieces_prankless_spin
    {
        get;
        set => field = value ?? field;
    } = [];

    /// <param name="merge">If true, combines the entries of each currency into one.</param>
    public List<CurrencySTO> GetPieces_currency(bool merge)
    {
        if (merge)
            MergeByCurrency();
        return Pieces_currency;
    }

    /// <summary>
    /// Combines all entries of a currency into its first one. Removes entries of 0, and the tokens of the season.
    /// </summary>
    public void MergeByCurrency()
    {
        dict_currencies.Clear();
        var pieces = Pieces_currency;
        for (var i = 0; i < pieces.Count; )
        {
            var piece = pieces[i];
            var isCounted = piece.currency_id != CurrencyId.TokenAF22 && piece.value != 0;
            if (isCounted && dict_currencies.TryAdd(piece.currency_id, i))
            {
                i++;
                continue;
            }
            if (isCounted)
            {
                var firstIndex = dict_currencies[piece.currency_id];
                pieces[firstIndex] = pieces[firstIndex] with { value = pieces[firstIndex].value + piece.value };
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

    /// <summary>Where on the screen a single prize starts to fly, or null if a popup has to show it.</summary>
    public Vector2? GetSingleEmitPos() =>
        SingleCurrencyEmitOrigin is { IsDestroyed: false } origin ? origin.WorldPosition : SingleCurrencyEmitPos;
}
