using static Kettlorum.Game.Appearance.OutfitManager;

namespace Kettlorum.Game.Appearance;

public sealed partial class OutfitCatalogManager
{
    const int GemsPerId = 5;

    /// <param name="Name">Saves know it.</param>
    /// <param name="Offer_pid_id">Gems come with it, five for each.</param>
    /// <param name="Pieces">What is special about it.</param>
    /// <param name="Stage">The cafe where it is shown. None for a season's.</param>
    internal sealed record Look(string Name, int Offer_pid_id, string[] Pieces, StageId Stage = StageId.None);

    sealed record LookTable(Look[] Boys, Look[] Girls, int Hours);

    /// <summary>What is worn with a look that says nothing about it. The skin stays who one is.</summary>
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

    /// <summary>One look.</summary>
    /// <param name="name">The only one of its catalogue.</param>
    /// <param name="offer_pid_id">Five gems come with it for each.</param>
    /// <param name="pieces">What is special about it.</param>
    /// <param name="stage_id">The cafe that shows it.</param>
    /// <param name="dict_selection">From head to toe, with plain things for the rest.</param>
    public sealed record OutfitOfferDTO(
        string name,
        int offer_pid_id,
        List<OutfitOfferPieceDTO> pieces,
        StageId stage_id,
        OrderedDictionary<OutfitId, string> dict_selection
    );

    /// <summary>All looks for him, or for her.</summary>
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

        /// <summary>The one that is looked at.</summary>
        public OutfitOfferDTO? LeOffer { get; private set; }

        OutfitOfferDTO Make(Look look)
        {
            var pieces = look
                .Pieces.Select(static name => new OutfitOfferPieceDTO(OutfitTable.SlotOf(name), name))
                .ToList();
            var all = new OrderedDictionary<OutfitId, string>();
            foreach (var (slot, plain) in gender == GenderId.Male ? plainBoy : plainGirl)
                all[slot] = pieces.Find(piece => piece.outfit_id == slot)?.selection_id ?? plain;
            return new(look.Name, look.Offer_pid_id, pieces, look.Stage, all);
        }

        public OutfitOfferDTO? FindOffer(string name) => offers.Find(offer => offer.name == name);

        public void SetOffer(string name) => LeOffer = FindOffer(name) ?? offers.FirstOrDefault();

        /// <summary>The last one of a cafe that it has not shown yet, which is looked at from now on.</summary>
        public OutfitOfferDTO? CheckOffer(StageId stage_id)
        {
            var next = offers
                .Index()
                .LastOrDefault(offer => offer.Item.stage_id == stage_id && !offers_visto.Value.Contains(offer.Index));
            if (next.Item is not null)
                offers_visto.Change(seen => seen.Add(next.Index));
            return LeOffer = next.Item;
        }

        /// <summary>The player has nothing of it yet but what is free.</summary>
        public bool CheckAlreadyBought(OutfitOfferDTO offer) =>
            !offer.pieces.Exists(static piece =>
                OutfitManager.instance.GetItem(piece.outfit_id)?.GetSelection(piece.selection_id)
                    is { IsCollected: true, price.value: > 0 }
            );

        /// <summary>The player has it, and has it on. His eyes stay as they are unless the look has others. False where there is none of this name.</summary>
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
