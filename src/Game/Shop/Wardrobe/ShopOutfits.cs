namespace Kettlorum.Game;

/// <summary>
/// The wardrobe: what the player has to wear, kind by kind. What he presses, his cook puts on. The rest comes out of the capsule machine, whose
/// button is at the corner.
/// </summary>
public sealed class ShopOutfits : ShopCatalog
{
    /// <summary>As they lie on the page.</summary>
    static readonly string[] kinds = ["Suits", "Hat", "Hair", "Accesories", "Eyes", "Skin"];

    const float LeavesHeight = 64;

    readonly SceneObject[] leaves = new SceneObject[kinds.Length];

    SceneObject gender = null!;

    /// <summary>Which of the kinds is shown.</summary>
    int current;

    OutfitDTO Closet => OutfitManager.instance.Closet(kinds[current]);

    /// <summary>Whoever looks for a hat that the other cook has won is told where it hangs.</summary>
    private protected override Words Hint =>
        !OutfitManager.instance.Closet(kinds[current], IsBoy ? GenderId.Female : GenderId.Male).HasPrizes ? "wardrobe_hint" : IsBoy ? "wardrobe_hers" : "wardrobe_his";

    private protected override float HeadHeight => LeavesHeight + 10;

    protected override void Created()
    {
        base.Created();
        var head = (PopupShop.PageHeight - LeavesHeight) / 2;
        Object.Box()
            .Piece("kinds", ListWidth, LeavesHeight, BuildLeaves).At(Middle, head)
            .Ledge(ListWidth).At(Middle, head - LeavesHeight / 2 - 3)
            .Round(Other, ChangeGender, size: 52).Named("gender").Keep(out gender).At(ShopCook.Width - PopupShop.PageWidth / 2 - 32, head);
    }

    void BuildLeaves(SceneObject row)
    {
        row.Add(new RowLayout { Spacing = 6, Align = new(0, .5f) });
        var group = new ToggleGroup();
        for (var i = 0; i < kinds.Length; i++)
        {
            var place = i;
            leaves[i] = row.Child(kinds[i]);
            Box.Leaf(leaves[i], "", new($"capsule_{kinds[i]}".ToLowerInvariant()), i == 0, group).Changed += isOpen => { if (isOpen) Show(place); };
        }
    }

    protected override void Started() => OutfitManager.instance.onSuitReturned += FillAgain;

    protected override void Destroyed()
    {
        if (OutfitManager.Exists) OutfitManager.instance.onSuitReturned -= FillAgain;
    }

    protected override void Open()
    {
        base.Open();
        if (GuideManager.instance.TryGuide(GuideManager.GuideId.Gacha)) GuideManager.instance.ShowGuideNow();
    }

    void Show(int kind)
    {
        current = kind;
        SoundManager.instance.PlayFx("ui-next-tab");
        Fill();
    }

    private protected override void Fill()
    {
        Clear();
        var worn = Closet.GetSelection();
        var owned = Closet.collection.Where(static item => item.IsCollected || item.IsRented);
        // What is free comes early: it is how one takes a hat off.
        foreach (var item in owned.OrderBy(item => item != worn).ThenBy(static item => item.price.value > 0).ThenByDescending(static item => item.price.value))
            Catalog.Child(item.name).Add(new ElementInCatalog(item, () => Wear(item)));
        Count(Closet.collection.Count(static item => item.IsCollected), Closet.collection.Count(CanBeHad));
        ShowWorn();
        if (Closet.NewsOutfits > 0) Closet.SetOutfitsVistos();
        for (var i = 0; i < kinds.Length; i++) CountNews(i);
    }

    static bool CanBeHad(OutfitLevelDTO item) => item.IsCollected || item is { is_hidden: false, is_deprecated: false, Type: not "PVP" };

    /// <summary>How many things of a kind the player has not looked at yet.</summary>
    void CountNews(int kind)
    {
        leaves[kind].Find("badge")?.Destroy();
        if (OutfitManager.instance.Closet(kinds[kind]).NewsOutfits is > 0 and var news) new Box(leaves[kind]).Badge(news);
    }

    void Wear(OutfitLevelDTO item)
    {
        OutfitManager.instance.Preview(item.id, item.name, _equip_if_collected: true);
        SaveManager.instance.Save(saveCloud: false, "outfit");
        // What is only lent can be won to keep.
        if (!item.IsCollected) ButtonGacha.instance?.ActiveHelp();
        ShowWorn();
    }

    void ShowWorn()
    {
        var worn = Closet.GetSelection();
        foreach (var element in Catalog.All<ElementInCatalog>()) element.Select(element.Item == worn);
        Cook.Dress();
        Cook.ShowSkills(forPreview: true);
    }

    static bool IsBoy => GenderManager.instance.IsBoy;

    /// <summary>The picture of who does not cook now.</summary>
    static string Other => IsBoy ? "girl" : "customer";

    void ChangeGender()
    {
        GenderManager.instance.Keep(IsBoy ? GenderId.Female : GenderId.Male);
        SaveManager.instance.Save(saveCloud: false, "gender");
        gender.All<Sprite>().Last().Show(Pieces.ArtOf(Other));
        SoundManager.instance.PlayFx("ui-next-tab");
        Fill();
    }
}
