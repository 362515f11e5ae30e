using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Interface;

/// <summary>
/// A place that is filled with pieces of the kit, one after the other:
/// <c>root.Popup().Ribbon("day_title").Text("day_goal").Next("play", Start)</c>. The pieces bring their colours, corners and motion along.
/// </summary>
/// <remarks>Some calls speak of the piece before them: <see cref="Keep"/>, <see cref="Named"/>, <see cref="At"/>, <see cref="Tie"/>, <see cref="Badge"/>.</remarks>
public partial class Box
{
    private protected readonly SceneObject home;

    /// <summary>How wide a piece can be that fills the box; 0 where the box is as wide as its pieces.</summary>
    readonly float width;

    private protected SceneObject latest;

    internal Box(SceneObject home, float width = 0) => (this.home, this.width, latest) = (home, width, home);

    /// <summary>Hands out the latest piece, or the part of it that the screen will need again.</summary>
    public Box Keep<T>([NotNull] out T? part)
        where T : class
    {
        part =
            latest as T
            ?? latest.Below<T>()
            ?? throw new InvalidOperationException($"'{latest.Path}' has no {typeof(T).Name}.");
        return this;
    }

    /// <summary>Names the latest piece, for whoever looks for it.</summary>
    public Box Named(string name)
    {
        latest.Name = name;
        return this;
    }

    /// <summary>Takes the latest piece out of the row or column and puts it somewhere, seen from the middle of the box.</summary>
    public Box At(float x, float y)
    {
        if (latest.Get<Anchored>() is null)
            latest.Add<Anchored>();
        latest.Position = new(x, y);
        return this;
    }

    /// <summary>Ties the latest piece to edges of the box: the distance to each.</summary>
    public Box Tie(float? left = null, float? right = null, float? top = null, float? bottom = null)
    {
        var anchored = latest.Get<Anchored>() ?? latest.Add<Anchored>();
        anchored.Left = left;
        anchored.Right = right;
        anchored.Top = top;
        anchored.Bottom = bottom;
        // A text has no size of its own: it begins or ends at the edge.
        if (latest.Get<Label>() is { } label)
            label.Align = new(
                left is not null ? 0
                    : right is not null ? 1
                    : .5f,
                .5f
            );
        return this;
    }

    /// <summary>Something that the kit does not have: a puppet, a map.</summary>
    public Box Piece(string name, float width, float height, Template build)
    {
        Add(name, width, height);
        build(latest);
        return this;
    }

    /// <summary>Pieces side by side, as wide as the box; as high as the highest unless told otherwise.</summary>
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

    /// <summary>Pieces below each other. <paramref name="align"/> is 0 for a straight left edge.</summary>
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

    /// <summary>Pieces of one size, in as many columns as told.</summary>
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

    /// <summary>In a row, takes the room that the others leave, and so pushes them apart.</summary>
    public Box Push()
    {
        Add("push", 0, 0).Add<Spring>();
        return this;
    }

    /// <summary>Nothing, for some units.</summary>
    public Box Gap(float size)
    {
        Add("gap", size, size);
        return this;
    }

    private protected SceneObject Add(string name, float width, float height)
    {
        latest = home.Child(name);
        latest.Size = new(width, height);
        return latest;
    }

    /// <summary>A piece that was built by <see cref="Pieces"/> on this box's object is the latest now.</summary>
    Box Added(SceneObject piece)
    {
        latest = piece;
        return this;
    }
}

/// <summary>Begins the fluent calls that fill an object.</summary>
public static class Boxes
{
    /// <summary>A screen or any part of it. Where it is a column, such as a list's content, the pieces line up; else they need places.</summary>
    public static Box Box(this SceneObject home) =>
        new(home, home.Get<ColumnLayout>() is { FitsWidth: false } column ? home.Size.X - column.Padding.Total.X : 0);

    /// <summary>Dims the screen, so that nothing below can be pressed, and lays a panel on it.</summary>
    public static Panel Popup(this SceneObject root, float width = 488, float height = 0, Vector2 at = default)
    {
        Dim(root, Palette.PopupDim);
        return Panel.Build(root, width, height, at);
    }

    /// <summary>As <see cref="Popup"/>, on a stage of rays and confetti. Any press brings stars and totals to their end.</summary>
    public static Panel Reward(this SceneObject root, float width, Vector2 at)
    {
        Dim(root, Palette.RewardDim);
        root.Add<Impatience>();
        root.Picture(Pieces.Kit + "rays", 1400, at.X, 120);
        Confetti.Fall(root);
        return Panel.Build(root, width, height: 0, at);
    }

    /// <summary>Dims the screen and lays nothing on it: something is waited for, or is worth all attention.</summary>
    public static Box Veil(this SceneObject root, bool forReward = false)
    {
        Dim(root, forReward ? Palette.RewardDim : Palette.PopupDim);
        if (forReward)
            Confetti.Fall(root);
        return new(root);
    }

    static void Dim(SceneObject root, float strength)
    {
        if (root.Get<Group>() is null)
            root.Add<Group>();
        var dim = root.Child("dim");
        dim.Add(Anchored.ToAllEdges());
        dim.Add(new Fill(Palette.Dim.Fade(strength)));
        dim.Add<Touchable>();
    }
}
