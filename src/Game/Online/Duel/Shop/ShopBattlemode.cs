namespace Kettlorum.Game.Online;

/// <summary>
/// The wall of the duel shop. Photos show the player wearing the suits and performing the dances that are for sale.
/// They hang on nails, which are also the currency. Spices stand on shelves beside them.
/// </summary>
public sealed class ShopBattlemode : ShopSingleCategory
{
    const string Prefix = "com.quorvane.bm.";

    const int Columns = 5;
    const float ShelfX = -392;
    const float ShelfHeight = 138;
    const float PhotoX = -219;
    const float PhotoWidth = 152;
    const float PhotoHeight = 206;
    const float Top = 14;

    static readonly string[] jars = ["ticket", "species1", "species2", "species3"];
    static readonly string[] suits = ["diamond", "gold", "bricks", "bike", "dino", "gamer", "astro"];
    static readonly string[] boysOwn = ["samurai", "steampunk", "prince", "80s", "fox", "hotdog"];
    static readonly string[] girlsOwn = ["imperial", "steampunk", "princess", "80s", "fox", "papitas"];
    static readonly string[] dances = ["dnc_yeah", "dnc_popcorn", "dnc_dab"];

    readonly List<ShopItemBattlemode> items = [];
    SceneObject wall = null!;
    ScrollView scroll_rect = null!;

    static BMPurchaseManager Seller => BMPurchaseManager.instance;

    static IEnumerable<string> Suits =>
        GenderManager.instance.IsBoy
            ? suits.Concat(boysOwn).Select(static name => $"suit_boy_{name}")
            : suits.Concat(girlsOwn).Select(static name => $"suit_girl_{name}");

    protected override void Created()
    {
        base.Created();
        Object.AddChild(
            "board",
            static board =>
            {
                board.Size = new(PopupShop.PageWidth + 4, PopupShop.PageHeight + 6);
                board.Add(new NineSprite("interface/duel/board"));
            }
        );
        new Box(Object, PopupShop.PageWidth - 20)
            .List(PopupShop.PageHeight - 8, list => list.Piece("wall", 960, 0, static _ => { }).Get(out wall!))
            .Get(out scroll_rect!);
    }

    protected override void Open()
    {
        ClearItems();
        ShowBMItems();
        ResetScroll();
    }

    public override void Refresh() => items.ForEach(static item => item.Refresh());

    public void ClearItems()
    {
        items.Clear();
        wall.DestroyChildren();
    }

    public void ShowBMItems()
    {
        List<BMPurchaseManager.ItemDTO> photos =
        [
            .. Find(Suits.Concat(dances))
                .Where(static item => item is not { Outfit.is_hidden: true } and not { Dance.is_hidden: true }),
        ];
        wall.Size = new(wall.Size.X, Top + PhotoHeight * ((photos.Count + Columns - 1) / Columns));
        var top = wall.Size.Y / 2 - Top;
        foreach (var (i, item) in Find(jars).Index())
            AddItem(item, new(ShelfX, top - ShelfHeight * (i + .5f)), isPhoto: false);
        foreach (var (i, item) in photos.Index())
            AddItem(item, new(PhotoX + PhotoWidth * (i % Columns), top - PhotoHeight * (i / Columns)), isPhoto: true);
    }

    static IEnumerable<BMPurchaseManager.ItemDTO> Find(IEnumerable<string> names) =>
        names.Select(static name => Seller.FindItem(Prefix + name)).OfType<BMPurchaseManager.ItemDTO>();

    void AddItem(BMPurchaseManager.ItemDTO item, Vector2 at, bool isPhoto)
    {
        var place = wall.AddChild(item.pid[Prefix.Length..]);
        place.Position = at;
        var cell = place.Add(new ShopItemBattlemode(isPhoto, tilt: items.Count));
        cell.SetData(this, item);
        items.Add(cell);
    }

    public void ResetScroll() => scroll_rect.NormalizedPosition = new(0, 1);

    /// <summary>Buys an item that the player has confirmed and can pay for.</summary>
    /// <param name="chachin_pos">The point from which the nails scatter.</param>
    /// <param name="fly_pos">The point from which money in the item flies to its balance.</param>
    public void Purchase(BMPurchaseManager.ItemDTO p, Vector2 chachin_pos, Vector2 fly_pos) =>
        Seller.BuyProductID(
            p.pid,
            (success, pid, species) =>
            {
                if (success)
                {
                    p.currencies.ForEach(amount =>
                        ParticleRewardManager.instance.EmitFake(amount.currency_id, fly_pos)
                    );
                    EffectsManager.instance.Chachin(chachin_pos, p.price);
                }
                OnPurchaseIAP(success, pid, species);
            }
        );

    public void OnPurchaseIAP(bool success, string pid, List<IngredientManager.IngredientPrizeDTO>? species)
    {
        if (species is { Count: > 0 })
            PopupClaimPrize.CreateSequence(new() { Pieces_species = species });
        Refresh();
    }
}
