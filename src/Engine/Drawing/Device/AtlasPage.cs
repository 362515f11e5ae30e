using Microsoft.Xna.Framework.Graphics;
using Xna = Microsoft.Xna.Framework;

namespace Kettlorum.Engine;

/// <summary>A texture that holds many pictures in rows, which are called shelves.</summary>
sealed class AtlasPage
{
    internal const int Side = 2048;

    struct Shelf
    {
        internal int Top;
        internal int Height;
        internal int Filled;
    }

    readonly List<Shelf> shelves = [];
    int filled;

    /// <summary>True for a page that holds a single large picture.</summary>
    internal bool IsForOne { get; }

    internal Texture2D Texture { get; }

    /// <summary>
    /// Texture coordinates of a white pixel. Plain colours are drawn from it, so that they don't need another texture.
    /// </summary>
    internal Vector2 White { get; }

    internal AtlasPage(GraphicsDevice device)
    {
        Texture = new(device, Side, Side);
        var white = new byte[4 * 4 * 4];
        white.AsSpan().Fill(255);
        TryPlace(4, 4, out var x, out var y);
        Texture.SetData(0, new Xna.Rectangle(x, y, 4, 4), white, 0, white.Length);
        White = new Vector2(x + 2, y + 2) / Side;
    }

    internal AtlasPage(GraphicsDevice device, int width, int height)
    {
        Texture = new(device, width, height);
        IsForOne = true;
    }

    internal bool TryPlace(int width, int height, out int x, out int y)
    {
        x = 0;
        y = 0;
        if (IsForOne)
            return false;
        for (var i = 0; i < shelves.Count; i++)
        {
            var shelf = shelves[i];
            // A picture that is much shorter than the shelf would waste space.
            if (height > shelf.Height || height * 4 < shelf.Height * 3 || shelf.Filled + width > Side)
                continue;
            x = shelf.Filled;
            y = shelf.Top;
            shelves[i] = shelf with { Filled = shelf.Filled + width };
            return true;
        }
        // Rounded up, so that slightly taller pictures fit on this shelf as well.
        var shelfHeight = Math.Min((height + 7) / 8 * 8, Side - filled);
        if (shelfHeight < height)
            return false;
        y = filled;
        shelves.Add(
            new()
            {
                Top = filled,
                Height = shelfHeight,
                Filled = width,
            }
        );
        filled += shelfHeight;
        return true;
    }
}
