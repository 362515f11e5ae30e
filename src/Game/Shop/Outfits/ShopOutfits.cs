using static Kettlorum.Game.OutfitManager;

namespace Kettlorum.Game;

/// <summary>
/// The wardrobe: what the player has to wear, kind by kind. What he presses, his cook puts on. The rest comes out of the capsule machine, whose
/// button is at the corner.
/// </summary>
public sealed class ShopOutfits : ShopSingleCategory
{
    const float Spacing = 12, ListWidth = PopupShop.PageWidth - ShopCook.Width - Spacing, LeavesHeight = 64;
    const int Columns = 5;

    /// <summary>As they lie on the page.</summary>
    static readonly string[] kinds = ["Suits", "Hat", "Hair", "Accesories", "Eyes", "Skin"];

    readonly SceneObject[] leaves = new SceneObject[kinds.Length];

    ShopCook cook = null!;
    SceneObject catalog = null!, gender = null!;
    Label counter_outfits = null!;

    /// <summary>Which of the kinds is shown.</summary>
    int current;

    OutfitDTO Closet => OutfitManager.instance.Closet(kinds[current]);

    protected override void Created()
    {
        base.Created();
        cook = Object.Child("cook").Add(new ShopCook());
        var middle = (ShopCook.Width + Spacing) / 2;
        var top = PopupShop.PageHeight / 2;
        Object.Box()
            .Piece("kinds", ListWidth, LeavesHeight, BuildLeaves).At(middle, top - LeavesHeight / 2)
            .Round(Other, ChangeGender, size: 52).Named("gender").Keep(out gender).At(ShopCook.Width - PopupShop.PageWidth / 2 - 32, top - 32)
            .Display("", 22).Keep(out counter_outfits).At(PopupShop.PageWidth / 2 - 44, top - LeavesHeight / 2);
        new Box(Object, ListWidth)
            .Text("wardrobe_hint", 18).At(middle, 16 - top)
            .List(PopupShop.PageHeight - LeavesHeight - 36, list => list.Grid(Columns, ElementInCatalog.Width, ElementInCatalog.Height, static _ => { }, Spacing).Keep(out catalog!))
            .Keep(out ScrollView list).At(middle, 14 - LeavesHeight / 2);
        list.Content.Need<ColumnLayout>().Align = new(0, .5f);
    }

    void BuildLeaves(SceneObject row)
    {
        row.Add(new RowLayout { Spacing = 6, Align = new(0, .5f) });
        var group = new ToggleGroup();
        for (var i = 0; i < kinds.Length; i++)
        {
            var place = i;
            leaves[i] = row.Child(kinds[i]);
            Box.Leaf(leaves[i], "", $"capsule_{kinds[i]}".ToLowerInvariant(), i == 0, group).Changed += isOpen => { if (isOpen) Show(place); };
        }
    }

    protected override void Started() => OutfitManager.instance.onSuitReturned += ShowAgain;

    protected override void Destroyed()
    {
        if (OutfitManager.Exists) OutfitManager.instance.onSuitReturned -= ShowAgain;
    }

    protected override void Open()
    {
        Show(current);
        if (GuideManager.instance.TryGuide(GuideManager.GuideId.Gacha)) GuideManager.instance.ShowGuideNow();
    }

    public override void ShowPlayer() => cook.Reveal(is_active && !isSoftHide);
    public override void HidePlayer() => cook.Reveal(false);

    /// <summary>The player may come back from the capsule machine with something new.</summary>
    public override void SoftOpen()
    {
        base.SoftOpen();
        ShowAgain();
    }

    void ShowAgain()
    {
        if (is_active) Show(current);
    }

    void Show(int kind)
    {
        current = kind;
        foreach (var old in catalog.Children) old.Destroy();
        var worn = Closet.GetSelection();
        var owned = Closet.collection.Where(static item => item.IsCollected || item.IsRented);
        // What is free comes early: it is how one takes a hat off.
        foreach (var item in owned.OrderBy(item => item != worn).ThenBy(static item => item.price.value > 0).ThenByDescending(static item => item.price.value))
            catalog.Child(item.name).Add(new ElementInCatalog(item, () => Wear(item)));
        counter_outfits.Text = $"{Closet.collection.Count(static item => item.IsCollected)}/{Closet.collection.Count(CanBeHad)}";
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
        foreach (var element in catalog.All<ElementInCatalog>()) element.Select(element.Item == worn);
        cook.Dress();
        cook.ShowSkills(forPreview: true);
    }

    static bool IsBoy => GenderManager.instance.GenderId == GenderId.Male;

    /// <summary>The picture of who does not cook now.</summary>
    static string Other => IsBoy ? "girl" : "customer";

    void ChangeGender()
    {
        GenderManager.instance.GenderId = IsBoy ? GenderId.Female : GenderId.Male;
        SaveManager.instance.SetData("gender", $"{GenderManager.instance.GenderId}");
        SaveManager.instance.Save(saveCloud: false, "gender");
        gender.All<Sprite>().Last().Show(Pieces.ArtOf(Other));
        Show(current);
    }
}
