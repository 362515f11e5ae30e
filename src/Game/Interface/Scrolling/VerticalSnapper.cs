namespace Kettlorum.Game.Interface;

/// <summary>
/// A list that always rests with one item in the middle of attention; the others are smaller and paler the farther they are from it. It
/// stands on a <see cref="ScrollView"/> whose items have one height.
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

    /// <summary>How far above the middle of the list an item rests.</summary>
    public float focusPosition;

    ScrollView scroll = null!;

    /// <summary>An item has come to rest, and has left again.</summary>
    public event Action? onSnap,
        onLostFocus;

    public State state { get; private set; } = State.Free;

    /// <summary>The item that it rests on or is on its way to.</summary>
    public int currentIndex => Math.Clamp(scroll.Index, 0, Math.Max(0, Items.Count - 1));

    public bool IsSnapped => state == State.Snapped;

    IReadOnlyList<SceneObject> Items => scroll.Content.Children;

    protected override void Created()
    {
        scroll = Object.Need<ScrollView>();
        MakeRoom();
    }

    /// <summary>Whoever opens it again finds other items in it: where it rests is told anew.</summary>
    protected override void Enabled() => state = State.Free;

    /// <summary>Makes room, so that the first and the last item can come to the middle, too.</summary>
    void MakeRoom()
    {
        var height = Object.Size.Y;
        var item = scroll.SnapsEvery;
        var top = Math.Clamp(height / 2 - focusPosition - item / 2, 0, height - item);
        scroll.Content.Need<ColumnLayout>().Padding = new(0, 0, top, height - item - top);
    }

    /// <summary>Null on the way to another one.</summary>
    public SceneObject? GetSelectedItem() => IsSnapped && Items.Count > 0 ? Items[currentIndex] : null;

    public void Next() => GoToItem(currentIndex + 1);

    public void Prev() => GoToItem(currentIndex - 1);

    /// <summary>Nothing happens for an item that there is not.</summary>
    public void GoToItem(int index)
    {
        if (index >= 0 && index < Items.Count)
            scroll.GoTo(index);
    }

    /// <inheritdoc cref="GoToItem"/>
    public void GoToItemImmediate(int index)
    {
        if (index >= 0 && index < Items.Count)
            scroll.JumpTo(index);
    }

    protected override void LateStep()
    {
        if (Items.Count == 0)
            return;
        var focus = Object.WorldPosition.Y + focusPosition;
        foreach (var item in Items)
            item.Get<SnapperItem>()?.Render(MathF.Abs(item.WorldPosition.Y - focus) / Object.Size.Y * 2);
        Become(
            scroll.IsDragging ? State.Scrolling
            : MathF.Abs(scroll.Place.Y - currentIndex * scroll.SnapsEvery) < .5f ? State.Snapped
            : State.Snapping
        );
    }

    void Become(State now)
    {
        if (now == state)
            return;
        var before = state;
        state = now;
        if (now == State.Snapped)
            onSnap.TellEach();
        else if (before is State.Snapped or State.Free)
            onLostFocus.TellEach();
    }
}

/// <summary>An item that shrinks and fades away from the middle of attention.</summary>
public sealed class SnapperItem : Component
{
    /// <summary>How large and how opaque items are in the middle of the list, and at its edge.</summary>
    public (float Middle, float Edge) scale = (1, .7f);
    public (float Middle, float Edge) alpha = (1, .25f);

    Group cg = new();

    protected override void Created() => cg = Object.Add<Group>();

    /// <param name="normalizedDistance">0 in the middle, 1 at the edge.</param>
    public void Render(float normalizedDistance)
    {
        var share = Math.Min(1, normalizedDistance);
        Object.Scale = new(float.Lerp(scale.Middle, scale.Edge, share));
        cg.Opacity = float.Lerp(alpha.Middle, alpha.Edge, share);
        cg.Interactable = cg.BlocksPointer = cg.Opacity > 0;
    }
}
