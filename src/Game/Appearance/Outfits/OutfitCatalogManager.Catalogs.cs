using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Appearance;

public sealed partial class OutfitCatalogManager
{
    const int GemsPerId = 5;

    /// <param name="Name">The look's name. It can't be changed, because saves contain it.</param>
    /// <param name="Offer_pid_id">Players who buy the look also get five times this number of gems.</param>
    /// <param name="Pieces">The special items of the look. It's completed with plain items of all other kinds.</param>
    /// <param name="Stage">The cafe that offers the look, or <see cref="StageId.None"/> for a season's look.</param>
    internal sealed record Look(string Name, int Offer_pid_id, string[] Pieces, StageId Stage = StageId.None);

    sealed record LookTable(Look[] Boys, Look[] Girls, int Hours);

    /// <summary>Plain items that complete a look. None of them is a skin, because the cook keeps their own.</summary>
    static readonly (OutfitId Slot, string Item)[] plainBoy =
    [
        (OutfitId.Accesories_Boy, "barba_boy_none"),
        (OutfitId.Hair_Boy, "hair_boy_01"),
        (OutfitId.Hat_Boy, "hat_boy_none"),
        (OutfitId.Suits_Boy, "suit_boy_default"),
        (OutfitId.Eyes_Boy, "eyes_boy_01"),
    ];
    static readonly (OutfitId Slot, string Item)[] plainGirl =
    [
        (OutfitId.Accesories_Girl, "gafas_girl_none"),
        (OutfitId.Hair_Girl, "hair_girl_01"),
        (OutfitId.Hat_Girl, "hat_girl_none"),
        (OutfitId.Suits_Girl, "suit_girl_default"),
        (OutfitId.Eyes_Girl, "eyes_girl_01"),
    ];

    /// <summary>A complete look that the player can buy.</summary>
    /// <param name="name">The look's name, which is unique within the catalogue.</param>
    /// <param name="offer_pid_id">Players who buy the look also get five times this number of gems.</param>
    /// <param name="pieces">The special items of the look, without the plain ones.</param>
    /// <param name="stage_id">The cafe that offers the look, or <see cref="StageId.None"/> for a season's look.</param>
    /// <param name="dict_selection">
    /// All items of the look by their kind, including the plain ones that complete it.
    /// </param>
    public sealed record OutfitOfferDTO(
        string name,
        int offer_pid_id,
        List<OutfitOfferPieceDTO> pieces,
        StageId stage_id,
        OrderedDictionary<OutfitId, string> dict_selection
    );

    /// <summary>All looks for boys, or all for girls.</summary>
    public sealed class OutfitCatalogDTO
    {
        readonly Saved<List<int>> offers_visto;

        internal OutfitCatalogDTO(GenderId gender, IEnumerable<Look> looks)
        {
            this.gender = gender;
            offers_visto = new($"offers_visto2_{gender}", []);
            offers = [.. looks.Select(Make)];
        }

        public GenderId gender { get; }
        public List<OutfitOfferDTO> offers { get; }

        /// <summary>The look that is currently offered to the player. Null if there's none.</summary>
        public OutfitOfferDTO? LeOffer { get; private set; }

        OutfitOfferDTO Make(Look look)
        {
            var pieces = look
                .Pieces.Select(static name => new OutfitOfferPieceDTO(OutfitTable.SlotOf(name), name))
                .ToList();
            var selection = new OrderedDictionary<OutfitId, string>();
            foreach (var (slot, plain) in gender == GenderId.Male ? plainBoy : plainGirl)
                selection[slot] = pieces.Find(piece => piece.outfit_id == slot)?.selection_id ?? plain;
            return new(look.Name, look.Offer_pid_id, pieces, look.Stage, selection);
        }

        public OutfitOfferDTO? FindOffer(string name) => offers.Find(offer => offer.name == name);

        public void SetOffer(string name) => LeOffer = FindOffer(name) ?? offers.FirstOrDefault();

        /// <summary>
        /// Of a cafe's looks that the player hasn't been shown yet, selects the last one, and marks it as shown.
        /// Returns null if there's none.
        /// </summary>
        public OutfitOfferDTO? CheckOffer(StageId stage_id)
        {
            var next = offers
                .Index()
                .LastOrDefault(offer => offer.Item.stage_id == stage_id && !offers_visto.Value.Contains(offer.Index));
            if (next.Item is not null)
                offers_visto.Change(seen => seen.Add(next.Index));
            return LeOffer = next.Item;
        }

        /// <summary>
        /// Despite the name, returns true if the player does not own any item of the look yet, apart from free ones.
        /// </summary>
        public bool CheckAlreadyBought(OutfitOfferDTO offer) =>
            !offer.pieces.Exists(static piece =>
                OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id)
                    is { IsCollected: true, price.value: > 0 }
            );

        /// <summary>
        /// Gives the player the look and its gems, and dresses the cook in it. The cook's eyes only change if the look
        /// has special ones. Returns false if there's no look of this name.
        /// </summary>
        internal bool ApplyOffer(string name)
        {
            if (FindOffer(name) is not { } offer)
                return false;
            OutfitManager.instance.FlushPreview();
            foreach (var (slot, item) in offer.dict_selection)
                if (item is not ("eyes_boy_01" or "eyes_girl_01"))
                    OutfitManager.instance.Adquire(slot, item);
            BalanceManager.instance.AddCurrency(
                CurrencyId.Gems,
                GemsPerId * offer.offer_pid_id,
                TrackingAnalManager.SOURCE_IAP,
                update: false
            );
            return true;
        }
    }
}
