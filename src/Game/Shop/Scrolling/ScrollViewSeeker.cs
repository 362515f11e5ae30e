namespace Kettlorum.Game.Shop;

/// <summary>Scrolls to an item in a list, even if the list has only just been filled.</summary>
/// <param name="spaceAbove">How much of the list stays visible above the item.</param>
public sealed class ScrollViewSeeker(ScrollView scroll, float spaceAbove = 7) : Component
{
    public void ScrollTo(int item_index)
    {
        scroll.StopMovement();
        scroll.NormalizedPosition = Vector2.UnitY; // Also lays out items that are new.
        var content = scroll.Content;
        if (content.Children.Count == 0)
            return;
        var item = content.Children[item_index];
        var top = content.Corner.Y + content.Size.Y - (item.Y + item.Corner.Y + item.Size.Y);
        scroll.ScrollPosition = new(0, Math.Clamp(top - spaceAbove, 0, scroll.MaxScroll.Y));
    }
}
