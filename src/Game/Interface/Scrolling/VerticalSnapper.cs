namespace Kettlorum.Game.Interface;

/// <summary>
/// A vertical list that always comes to rest with one item in focus. The farther an item is from the focus, the smaller
/// and paler it gets. Needs a <see cref="ScrollView"/> on the same object, whose items all have the same height.
/// </summary>
public sealed class VerticalSnapper : Component
{
    public enum State
    {
        Scrolling,
        Free,
        Snapping,
        Snapped,
    }

    /// <summary>How far above the middle of the list the focus is.</summary>
    public float focusPosition;

    ScrollView scroll = null!;

    /// <summary>Raised when an item has come to rest in focus, and when it leaves the focus again.</summary>
    public event Action? onSnap,
        onLostFocus;

    public State state { get; private set; } = State.Free;

    /// <summary>The index of the focused item, or of the one that the list is scrolling to.</summary>
    public int currentIndex => Math.Clamp(scroll.Index, 0, Math.Max(0, Items.Count - 1));

    public bool IsSnapped => state == State.Snapped;

    IReadOnlyList<SceneObject> Items => scroll.Content.Children;

    protected override void Created()
    {
        scroll = Object.GetRequired<ScrollView>();
        AddPadding();
    }

    /// <summary>
    /// Called when the list is opened, possibly with new items. Resets the state, so that <see cref="onSnap"/> is
    /// raised even if the position is the same as before.
    /// </summary>
    protected override void Enabled() => state = State.Free;

    /// <summary>Pads both ends of the list, so that its first and last items can reach the focus too.</summary>
    void AddPadding()
    {
        var height = Object.Size.Y;
        var item = scroll.SnapDistance;
        var top = Math.Clamp(height / 2 - focusPosition - item / 2, 0, height - item);
        scroll.Content.GetRequired<ColumnLayout>().Padding = new(0, 0, top, height - item - top);
    }

    /// <summary>The focused item, or null while the list is moving.</summary>
    public SceneObject? GetSelectedItem() => IsSnapped && Items.Count > 0 ? Items[currentIndex] : null;

    public void Next() => GoToItem(currentIndex + 1);

    public void Prev() => GoToItem(currentIndex - 1);

    /// <summary>Does nothing if there's no such item.</summary>
    public void GoToItem(int index)
    {
        if (index >= 0 && index < Items.Count)
            scroll.GlideToItem(index);
    }

    /// <inheritdoc cref="GoToItem"/>
    public void GoToItemImmediate(int index)
    {
        if (index >= 0 && index < Items.Count)
            scroll.JumpToItem(index);
    }

    protected override void LateStep()
    {
        if (Items.Count == 0)
            return;
        var focus = Object.WorldPosition.Y + focusPosition;
        foreach (var item in Items)
            item.Get<SnapperItem>()?.Render(MathF.Abs(item.WorldPosition.Y - focus) / Object.Size.Y * 2);
        ChangeState(
            scroll.IsDragging ? State.Scrolling
            : MathF.Abs(scroll.ScrollPosition.Y - currentIndex * scroll.SnapDistance) < .5f ? State.Snapped
            : State.Snapping
        );
    }

    void ChangeState(State newState)
    {
        if (newState == state)
            return;
        var oldState = state;
        state = newState;
        if (newState == State.Snapped)
            onSnap.Raise();
        else if (oldState is State.Snapped or State.Free)
            onLostFocus.Raise();
    }
}

/// <summary>
/// An item of a <see cref="VerticalSnapper"/>. It shrinks and fades with its distance from the focus.
/// </summary>
public sealed class SnapperItem : Component
{
    /// <summary>The scale and the opacity of an item in focus, and of one at the list's edge.</summary>
    public (float Middle, float Edge) scale = (1, .7f);
    public (float Middle, float Edge) alpha = (1, .25f);

    Group cg = new();

    protected override void Created() => cg = Object.Add<Group>();

    /// <param name="normalizedDistance">The item's distance from the focus: 0 in focus, 1 at the list's edge.</param>
    public void Render(float normalizedDistance)
    {
        var share = Math.Min(1, normalizedDistance);
        Object.Scale = new(float.Lerp(scale.Middle, scale.Edge, share));
        cg.Opacity = float.Lerp(alpha.Middle, alpha.Edge, share);
        cg.Interactable = cg.BlocksPointer = cg.Opacity > 0;
    }
}
