using System.Runtime.InteropServices;

namespace Kettlorum.Engine;

/// <summary>
/// A component that determines the preferred size of its object, such as a label. If a text wraps, its preferred width
/// is the current width.
/// </summary>
public interface ISized
{
    Vector2 PreferredSize { get; }
}

/// <summary>Space along the edges of a rectangle.</summary>
public readonly record struct Edges(float Left, float Right, float Top, float Bottom)
{
    public Edges(float sides, float topAndBottom)
        : this(sides, sides, topAndBottom, topAndBottom) { }

    public Vector2 Total => new(Left + Right, Top + Bottom);

    public static implicit operator Edges(float all) => new(all, all);
}

/// <summary>
/// Arranges the children of its object within the object's rectangle, in order. Ignores children that are inactive,
/// destroyed or <see cref="Anchored"/>.
/// </summary>
public abstract class Layout : LayoutComponent, ISized
{
    /// <summary>A child and its preferred size.</summary>
    protected readonly record struct Cell(SceneObject Child, Vector2 Size);

    List<Cell> cells = [];
    List<Cell> lastCells = [];
    Vector2 lastSize;
    bool isOutdated = true;

    public Edges Padding
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// How the children are aligned if there's space left: (0,0) is the lower left corner, (1,1) the upper right.
    /// </summary>
    public Vector2 Align
    {
        get;
        set => Change(ref field, value);
    } = new(.5f);

    /// <summary>
    /// True if the object's width is set to what its children need. A layout on the parent takes precedence.
    /// </summary>
    public bool FitsWidth
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// True if the object's height is set to what its children need. A layout on the parent takes precedence.
    /// </summary>
    public bool FitsHeight
    {
        get;
        set => Change(ref field, value);
    }

    /// <summary>
    /// The size that the children need, including padding. Without <see cref="FitsWidth"/> or <see cref="FitsHeight"/>,
    /// the object keeps its width or height.
    /// </summary>
    public Vector2 PreferredSize
    {
        get
        {
            if (!FitsWidth && !FitsHeight)
                return Object.Size;
            CollectCells();
            var needed = Measure(CollectionsMarshal.AsSpan(cells)) + Padding.Total;
            return new(FitsWidth ? needed.X : Object.Size.X, FitsHeight ? needed.Y : Object.Size.Y);
        }
    }

    /// <summary>The size that these cells need, without padding.</summary>
    protected abstract Vector2 Measure(ReadOnlySpan<Cell> cells);

    /// <summary>Places the cells in an area of this size, by calling <see cref="Put"/> for each of them.</summary>
    protected abstract void Arrange(ReadOnlySpan<Cell> cells, Vector2 room);

    /// <summary>
    /// Places a child. <paramref name="fromLeftAndTop"/> is the distance of its upper left corner from that of the
    /// area.
    /// </summary>
    protected void Put(SceneObject child, Vector2 fromLeftAndTop, Vector2 size)
    {
        var corner =
            Object.Corner
            + new Vector2(Padding.Left + fromLeftAndTop.X, Object.Size.Y - Padding.Top - fromLeftAndTop.Y - size.Y);
        child.Size = size;
        child.Position = corner + child.Pivot * size;
    }

    protected void Change<T>(ref T setting, T value)
    {
        isOutdated |= !EqualityComparer<T>.Default.Equals(setting, value);
        setting = value;
    }

    protected sealed override void MarkOutdated() => isOutdated = true;

    protected internal sealed override bool UpdateLayout()
    {
        if (!IsPlacedByParent)
            Object.Size = PreferredSize;
        CollectCells();
        if (
            !isOutdated
            && lastSize == Object.Size
            && CollectionsMarshal.AsSpan(cells).SequenceEqual(CollectionsMarshal.AsSpan(lastCells))
        )
            return false;
        isOutdated = false;
        lastSize = Object.Size;
        Arrange(CollectionsMarshal.AsSpan(cells), Object.Size - Padding.Total);
        CollectCells();
        (cells, lastCells) = (lastCells, cells);
        return true;
    }

    bool IsPlacedByParent => Object.Parent?.Get<Layout>() is { IsOn: true } && Object.Get<Anchored>() is null;

    void CollectCells()
    {
        cells.Clear();
        foreach (var child in Object.ChildList)
            if (child is { Active: true, IsDestroyed: false } && child.Get<Anchored>() is null)
                cells.Add(new(child, child.Get<ISized>()?.PreferredSize ?? child.Size));
    }
}
