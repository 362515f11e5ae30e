namespace Kettlorum.Game.Shop;

/// <summary>Brings one item of a list into view, also of a list that was filled just now.</summary>
/// <param name="scroll">The list.</param>
/// <param name="above">How much is to be seen of what comes before the item.</param>
public sealed class ScrollViewSeeker(ScrollView scroll, float above = 7) : Component
{
    public void ScrollTo(int item_index)
    {
        scroll.StopMovement();
        scroll.NormalizedPosition = Vector2.UnitY; // Lays out what is new.
        var content = scroll.Content;
        if (content.Children.Count == 0)
            return;
        var item = content.Children[item_index];
        var top = content.Corner.Y + content.Size.Y - (item.Y + item.Corner.Y + item.Size.Y);
        scroll.Place = new(0, Math.Clamp(top - above, 0, scroll.Reach.Y));
    }
}
