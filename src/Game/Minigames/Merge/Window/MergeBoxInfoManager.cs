/*
 * Keeps the drawer in step with the selection on the board. MergeGridManager reports selected and
 * removed elements, the handlers store the result in current_element, and UpdateUI derives every
 * picture, text and button from that one field. The button handlers read current_element again
 * when they are pressed and check for themselves whether the action is allowed. Throwing away
 * changes the board and the hearts here, while buying is handed to Checkout, which gets the
 * bubble's own method as its callback.
 */
using static Kettlorum.Game.Minigames.MergeGridManager;

namespace Kettlorum.Game.Minigames;

/// <summary>
/// The drawer below the board. It shows the selected element, what it can be merged into, and buttons to buy it or
/// throw it away.
/// </summary>
public sealed class MergeBoxInfoManager : OnePerScene<MergeBoxInfoManager>
{
    const float Width = 400;
    const float ThumbScale = 1.14f;
    const float TextWidth = 218;
    const float WideText = 300;
    const float TextHeight = 48;

    /// <summary>The selected element, or null if there is none.</summary>
    GridElement? current_element;

    Sprite thumb = null!;
    Sprite noneThumb = null!;
    Label desc_txt = null!;
    Label delete_heart_txt = null!;
    Label bubble_buy_txt = null!;
    SceneObject Info_button = null!;
    SceneObject delete_btn = null!;
    SceneObject content_prize_delete = null!;
    SceneObject bubble_buy_button = null!;

    static MergeProductCollection Products => MergeProductManager.Products;
    static MergeMiniGameWindow Window => MergeMiniGameWindow.instance;

    protected override void Created()
    {
        var place = Object.AddChild("thumb");
        place.X = 34 - Width / 2;
        place.Scale = new(ThumbScale);
        thumb = place.Add(new Sprite("merge/shine"));
        noneThumb = Object.Picture(Pieces.Kit + "hand", 46, 36 - Width / 2).GetRequired<Sprite>();
        desc_txt = Object.Read("", 16, 66 - Width / 2, align: 0);
        desc_txt.Object.Pivot = new(0, .5f);
        desc_txt.Wraps = true;
        desc_txt.Shrinks = true;
        // The buy button covers the place of the bin: 137 ± 49 spans 88 to 186, and the bin 139 to
        // 187. They don't collide because UpdateUI shows the bin only for a product and the buy
        // button only for a bubble.
        Object
            .Box()
            .Round("recipes", ShowInfo, size: 48)
            .Named("info")
            .At(113, 0)
            .Get(out Info_button)
            .Round("bin", RemoveElement, Tone.Red, 48)
            .Named("throw away")
            .At(163, 5)
            .Get(out delete_btn)
            .Button("", BubbleBuy, icon: "gem", height: 46, width: 98)
            .Named("buy")
            .At(137, 0)
            .Get(out bubble_buy_button)
            .Get(out bubble_buy_txt);
        // The plate with the hearts is a child of the bin, so it disappears along with it.
        content_prize_delete = delete_btn.Nine("row", 56, 26, y: -32, corners: .5f).Object;
        delete_heart_txt = content_prize_delete.Read("", 15, -8, 1);
        content_prize_delete.Picture("heart", 17, 15, 1);
    }

    protected override void Started()
    {
        MergeGridManager.instance.onSelectElement += onSelectElement;
        MergeGridManager.instance.onRemoveElement += OnUpdateElement;
        UpdateUI();
    }

    void onSelectElement(GridElement element)
    {
        current_element = element;
        UpdateUI();
    }

    void OnUpdateElement(CellSTO cell)
    {
        // The "or" belongs to the type pattern, so the cell is compared for products and bubbles
        // alike. If another element is removed, the selection stays.
        if (current_element is MergeProduct or MergeBubble && current_element.gridSTO == cell)
            current_element = null;
        UpdateUI();
    }

    void UpdateUI()
    {
        var product = current_element as MergeProduct;
        var bubble = current_element as MergeBubble;
        // A product is described by its own cell, a bubble by what it contains. Other kinds of
        // element give null and look as if nothing were selected.
        var content = product?.gridSTO ?? bubble?.Unlock_Element;
        var item = content is { } cell ? Products.GetItem(cell.set_id, cell.element_id) : null;
        // A locked product can't be thrown away, but its info button stays available.
        var isFree = product is { IsLocked: false };
        noneThumb.IsOn = !(thumb.IsOn = item is not null);
        if (item is not null && MergeResourcesManager.GetIcoSpawner(item.set_id, item.element_id) is { } picture)
            thumb.Picture = picture;
        Info_button.Active = product is not null;
        delete_btn.Active = isFree;
        // If item is null, the comparison yields false, so the plate is hidden. The same holds for
        // the price check of the buy button below.
        content_prize_delete.Active = isFree && item?.RemovePrice > 0;
        delete_heart_txt.Text = $"+{Numbers.Format(item?.RemovePrice ?? 0)}";
        bubble_buy_button.Active = bubble is not null && item?.bubble_price >= 1;
        bubble_buy_txt.Text = $"{item?.bubble_price}";
        // The text starts at 66 - 200 = -134. At a width of 218 it ends at 84, just before the
        // info button, which begins at 113 - 24 = 89. Without an item it may run on to 166.
        desc_txt.Object.Size = new(item is null ? WideText : TextWidth, TextHeight);
        desc_txt.Text = Describe(item, isInBubble: bubble is not null);
    }

    /// <summary>
    /// Describes the selected product. In the texts, 1 and 2 are placeholders for names, and brackets mark the words to
    /// highlight.
    /// </summary>
    static string Describe(MergeProductDTO? item, bool isInBubble)
    {
        if (item is null)
            return Say("merge_none_selected", "", "");
        var name = LocalizationManager.instance.GetText(item.loc_id);
        if (isInBubble)
            return Say("merge_bubble", name, "");
        // The next tier is looked up in the same set. If there is no such product, this one is the
        // top of its set.
        return Products.GetItem(item.set_id, item.GetNextTierId()) is { } next
            ? Say("merge_item", name, LocalizationManager.instance.GetText(next.loc_id))
            : Say("merge_item_top", name, "");
    }

    /// <summary>
    /// The order of the replacements matters. The names come first, because both colour codes
    /// contain a 1 that would otherwise be taken for a placeholder. Double brackets come before
    /// single ones, which would otherwise match their halves. Note that "]]" opens a colour and
    /// "[[" closes it, the reverse of the single brackets. With the name Cup, "[1]" becomes "[Cup]"
    /// and then Cup in the colour #681b1a.
    /// </summary>
    static string Say(string identifier, string value_1, string value_2) =>
        LocalizationManager.instance.GetText(
            identifier,
            new("1", value_1),
            new("2", value_2),
            new("]]", "<color=#73881e>"),
            new("[[", "</color>"),
            new("[", "<color=#681b1a>"),
            new("]", "</color>")
        );

    void ShowInfo()
    {
        if (current_element is MergeProduct product && Window.CanClick())
            MergePopupInfoManager.instance.ShowPopup(product.set_id, product.element_id);
    }

    /// <summary>Throws the selected product away. The player may get some hearts for it.</summary>
    void RemoveElement()
    {
        if (
            MergeGameManager.instance.TutoActionActive
            || !Window.CanClick()
            || current_element is not MergeProduct { IsLocked: false } product
        )
            return;
        // The reward and the position of the button are read before the removal, which can clear
        // the selection and hide the button. The cast drops any fraction, and an unknown product
        // gives 0.
        var reward = (int)(Products.GetItem(product.set_id, product.element_id)?.RemovePrice ?? 0);
        var from = delete_btn.WorldPosition;
        product.Delete();
        MergeGridManager.instance.RemoveElement(product.gridSTO);
        if (reward > 0)
        {
            // Earn changes the saved hearts immediately, and CompleteOrder only shows it.
            // IsPrizeComing stays set until the player has taken the prize. After the last prize
            // the callback isn't called, so the flag stays set.
            var won = Window.progressBar.Earn(reward);
            if (won is not null)
                Window.IsPrizeComing = true;
            Window.progressBar.CompleteOrder(
                reward,
                won,
                from,
                () =>
                {
                    if (won is not null)
                        Window.IsPrizeComing = false;
                }
            );
        }
        // Saves without waiting for the hearts to land, so leaving during the flight doesn't undo
        // the removal.
        MergeGridManager.instance.Save();
    }

    /// <summary>Buys the product in the selected bubble.</summary>
    void BubbleBuy()
    {
        if (
            MergeGameManager.instance.TutoActionActive
            || !Window.CanClick()
            || current_element is not MergeBubble bubble
        )
            return;
        if (Products.GetItem(bubble.Unlock_Element.set_id, bubble.Unlock_Element.element_id) is not { } inside)
            return;
        // The callback is bound to this bubble, so selecting something else in the meantime
        // doesn't change what is delivered.
        Checkout.Sell(
            $"event_merge_bubble_{inside.tier}",
            TrackingAnalManager.SINK_EVENT,
            new Price(new CurrencySTO(CurrencyId.Gems, inside.bubble_price), bubble_buy_txt),
            bubble.SpawnUnLockElement
        );
    }
}
