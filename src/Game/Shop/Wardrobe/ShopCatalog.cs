namespace Kettlorum.Game;

/// <summary>A page of things that the player owns. His cook stands beside them and shows the one that he chooses.</summary>
public abstract class ShopCatalog : ShopSingleCategory
{
    const float Spacing = 12;
    const int Columns = 5;

    private protected const float ListWidth = PopupShop.PageWidth - ShopCook.Width - Spacing;

    /// <summary>Where the list is.</summary>
    private protected const float Middle = (ShopCook.Width + Spacing) / 2;

    const float FootHeight = 36, Foot = (FootHeight - PopupShop.PageHeight) / 2;

    Label counter_outfits = null!, txt_hint = null!;

    private protected ShopCook Cook { get; private set; } = null!;
    private protected SceneObject Catalog { get; private set; } = null!;

    /// <summary>Where more is to be had.</summary>
    private protected abstract Words Hint { get; }

    /// <summary>Room over the list, for whatever chooses what is in it.</summary>
    private protected virtual float HeadHeight => 0;

    protected override void Created()
    {
        base.Created();
        Cook = Object.Child("cook").Add(new ShopCook());
        Object.Box().Display("", 22).Keep(out counter_outfits).At(PopupShop.PageWidth / 2 - 44, Foot);
        new Box(Object, ListWidth)
            .Text("", 18).Keep(out txt_hint).At(Middle, Foot)
            .List(PopupShop.PageHeight - HeadHeight - FootHeight, list =>
            {
                list.Grid(Columns, CatalogCell.Width, CatalogCell.Height, static _ => { }, Spacing).Keep(out SceneObject grid);
                Catalog = grid;
            }).Keep(out ScrollView view).At(Middle, (FootHeight - HeadHeight) / 2);
        view.Content.Need<ColumnLayout>().Align = new(0, .5f);
    }

    protected override void Open() => Fill();

    /// <summary>Lists what there is now.</summary>
    private protected abstract void Fill();

    private protected void Clear() => Catalog.DestroyChildren();

    private protected void Count(int owned, int all)
    {
        counter_outfits.Text = $"{owned}/{all}";
        txt_hint.Text = $"{Hint}";
    }

    public override void ShowPlayer() => Cook.Reveal(is_active && !isSoftHide);
    public override void HidePlayer() => Cook.Reveal(false);

    /// <summary>The player may come back from the capsule machine with something new.</summary>
    public override void SoftOpen()
    {
        base.SoftOpen();
        FillAgain();
    }

    private protected void FillAgain()
    {
        if (is_active) Fill();
    }
}
