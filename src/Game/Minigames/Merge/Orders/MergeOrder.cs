namespace Kettlorum.Game.Minigames;

/// <summary>
/// A product on the note with a guest's order. It shows how many the guest wants, and how many are on the board.
/// </summary>
public sealed class MergeOrder : Component
{
    /// <summary>Products are a little smaller here than on the board.</summary>
    const float ThumbScale = 1.07f;

    Sprite ground = null!;
    Sprite thumb = null!;
    Sprite check = null!;
    Label quantityText = null!;

    public string set_id { get; private set; } = "";
    public string product_id { get; private set; } = "";
    public int quantity { get; private set; }

    internal static MergeOrder Build(SceneObject place)
    {
        place.Size = new(56);
        var row = new MergeOrder { ground = place.Add(new Sprite("merge/ask")) };
        var picture = place.AddChild("picture");
        picture.Scale = new(ThumbScale);
        row.thumb = picture.Add(new Sprite("merge/shine"));
        row.quantityText = place.Read("", 16, y: -38);
        row.check = place.Picture(Pieces.Kit + "check", 20, 15, -38).GetRequired<Sprite>();
        place.Add<Button>().Clicked += row.ShowInfo;
        return place.Add(row);
    }

    public void SetOrder(MergeProductDTO product, int quantity)
    {
        set_id = product.set_id;
        product_id = product.element_id;
        this.quantity = quantity;
        if (MergeResourcesManager.GetIcoSpawner(set_id, product_id) is { } picture)
            thumb.Picture = picture;
        CheckOrder();
    }

    /// <summary>Updates the numbers. Returns true if there are enough of the product on the board.</summary>
    public bool CheckOrder()
    {
        var isComplete = MergeGridManager.instance.HasElement(product_id, out var count) && count >= quantity;
        quantityText.Words = $"{count}/{quantity}";
        quantityText.Object.X = isComplete ? -7 : 0;
        check.IsOn = isComplete;
        ground.State = isComplete ? "here" : "open";
        return isComplete;
    }

    public bool HasProduct(string set_id, string product_id) => this.set_id == set_id && this.product_id == product_id;

    /// <summary>Opens the popup that shows from which products this one is merged.</summary>
    void ShowInfo()
    {
        if (MergeMiniGameWindow.instance.CanClick())
            MergePopupInfoManager.instance.ShowPopup(set_id, product_id);
    }
}
