using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Interface;

/// <summary>
/// A container that is filled with pieces of the kit by chained calls:
/// <c>root.Popup().Ribbon("day_title").Text("day_goal").Next("play", Start)</c>. The pieces come with their colours,
/// corners and animations.
/// </summary>
/// <remarks>
/// Some calls apply to the latest piece, which is the one added just before: <see cref="Get"/>, <see cref="Named"/>,
/// <see cref="At"/>, <see cref="Anchor"/>, <see cref="Badge"/>.
/// </remarks>
public partial class Box
{
    private protected readonly SceneObject container;

    /// <summary>
    /// The width of a piece that fills the box. 0 if the box has no width of its own, but adapts to its pieces.
    /// </summary>
    readonly float width;

    private protected SceneObject latest;

    internal Box(SceneObject container, float width = 0)
    {
        this.container = container;
        this.width = width;
        latest = container;
    }

    /// <summary>
    /// Gets the latest piece, or the first component of type <typeparamref name="T"/> in it, for the screen to use
    /// later.
    /// </summary>
    public Box Get<T>([NotNull] out T? part)
        where T : class
    {
        part =
            latest as T
            ?? latest.GetInChildren<T>()
            ?? throw new InvalidOperationException($"'{latest.Path}' contains no {typeof(T).Name} to keep.");
        return this;
    }

    /// <summary>Names the latest piece, so that other code can find it.</summary>
    public Box Named(string name)
    {
        latest.Name = name;
        return this;
    }

    /// <summary>
    /// Takes the latest piece out of the row or column, and places it relative to the middle of the box.
    /// </summary>
    public Box At(float x, float y)
    {
        if (latest.Get<Anchored>() is null)
            latest.Add<Anchored>();
        latest.Position = new(x, y);
        return this;
    }

    /// <summary>Anchors the latest piece to edges of the box, at the given distances.</summary>
    public Box Anchor(float? left = null, float? right = null, float? top = null, float? bottom = null)
    {
        var anchored = latest.Get<Anchored>() ?? latest.Add<Anchored>();
        anchored.Left = left;
        anchored.Right = right;
        anchored.Top = top;
        anchored.Bottom = bottom;
        // A label has no size, so its text is aligned to the left or right to stay inside the box.
        if (latest.Get<Label>() is { } label)
            label.Align = new(
                left is not null ? 0
                    : right is not null ? 1
                    : .5f,
                .5f
            );
        return this;
    }

    /// <summary>A custom piece that isn't in the kit, such as a puppet or a map.</summary>
    public Box Piece(string name, float width, float height, Template build)
    {
        Add(name, width, height);
        build(latest);
        return this;
    }

    /// <summary>
    /// Pieces side by side. The row is as wide as the box, and with a <paramref name="height"/> of 0 as tall as its
    /// tallest piece.
    /// </summary>
    public Box Row(Action<Box> fill, float spacing = 12, float height = 0)
    {
        Add("row", width, height)
            .Add(
                new RowLayout
                {
                    Spacing = spacing,
                    FitsWidth = width == 0,
                    FitsHeight = height == 0,
                }
            );
        fill(new(latest));
        return this;
    }

    /// <summary>Pieces stacked vertically. An <paramref name="align"/> of 0 aligns their left edges.</summary>
    public Box Column(Action<Box> fill, float spacing = 12, float align = .5f)
    {
        Add("column", width, 0)
            .Add(
                new ColumnLayout
                {
                    Spacing = spacing,
                    Align = new(align, .5f),
                    FitsWidth = width == 0,
                    FitsHeight = true,
                }
            );
        fill(new(latest, width));
        return this;
    }

    /// <summary>Pieces in a grid, whose cells all have the same size.</summary>
    public Box Grid(int columns, float cellWidth, float cellHeight, Action<Box> fill, float spacing = 12)
    {
        Add("grid", 0, 0)
            .Add(
                new GridLayout
                {
                    Columns = columns,
                    CellSize = new(cellWidth, cellHeight),
                    Spacing = new(spacing),
                    FitsWidth = true,
                    FitsHeight = true,
                }
            );
        fill(new(latest, cellWidth));
        return this;
    }

    /// <summary>Takes up all free space in a row, and so pushes the pieces on both sides of it apart.</summary>
    public Box Spring()
    {
        Add("push", 0, 0).Add<Spring>();
        return this;
    }

    /// <summary>Empty space between two pieces.</summary>
    public Box Gap(float size)
    {
        Add("gap", size, size);
        return this;
    }

    private protected SceneObject Add(string name, float width, float height)
    {
        latest = container.AddChild(name);
        latest.Size = new(width, height);
        return latest;
    }

    /// <summary>
    /// Registers a piece that was built by <see cref="Pieces"/> as the latest one, so that calls such as <see
    /// cref="At"/> apply to it.
    /// </summary>
    Box Added(SceneObject piece)
    {
        latest = piece;
        return this;
    }
}

/// <summary>Starts the chained calls that fill an object with pieces of the kit.</summary>
public static class Boxes
{
    /// <summary>
    /// Fills a screen or any part of it. If the object has a column layout, as the content of a list does, the pieces
    /// line up. Otherwise each needs a position.
    /// </summary>
    public static Box Box(this SceneObject container) =>
        new(
            container,
            container.Get<ColumnLayout>() is { FitsWidth: false } column ? container.Size.X - column.Padding.Total.X : 0
        );

    /// <summary>Opens a panel on a dimmed screen. Nothing behind it can be pressed.</summary>
    public static Panel Popup(this SceneObject root, float width = 488, float height = 0, Vector2 at = default)
    {
        Dim(root, Palette.PopupDim);
        return Panel.Build(root, width, height, at);
    }

    /// <summary>
    /// Like <see cref="Popup"/>, with rays and confetti behind the panel. A press anywhere skips the animations of
    /// stars and totals.
    /// </summary>
    public static Panel Reward(this SceneObject root, float width, Vector2 at)
    {
        Dim(root, Palette.RewardDim);
        root.Add<SkipRewardAnimations>();
        root.Picture(Pieces.Kit + "rays", 1400, at.X, 120);
        Confetti.StartFalling(root);
        return Panel.Build(root, width, height: 0, at);
    }

    /// <summary>
    /// Dims the screen without opening a panel, while the game is loading or to show something that deserves full
    /// attention.
    /// </summary>
    public static Box DimScreen(this SceneObject root, bool forReward = false)
    {
        Dim(root, forReward ? Palette.RewardDim : Palette.PopupDim);
        if (forReward)
            Confetti.StartFalling(root);
        return new(root);
    }

    static void Dim(SceneObject root, float strength)
    {
        if (root.Get<Group>() is null)
            root.Add<Group>();
        var dim = root.AddChild("dim");
        dim.Add(Anchored.ToAllEdges());
        dim.Add(new Fill(Palette.Dim.Fade(strength)));
        dim.Add<Touchable>();
    }
}
