using System.Numerics;
using Kettlorum.Engine;
using Microsoft.Xna.Framework;
using Microsoft.Xna.Framework.Graphics;
using Color = Microsoft.Xna.Framework.Color;
using Vector2 = System.Numerics.Vector2;

namespace Kettlorum.Tools;

/// <summary>
/// Records what a page draws, and draws the same with MonoGame's own sprite batch. This shows how little time drawing
/// the page could take at best.
/// </summary>
sealed class BareBatch(GraphicsDevice device) : Painter, IDisposable
{
    readonly record struct Quad(Texture2D Texture, Rectangle Source, Vector2 At, float Turn, Vector2 Scale);

    readonly SpriteBatch batch = new(device);
    readonly Texture2D white = White(device);
    readonly List<Quad> quads = [];

    internal void Record()
    {
        quads.Clear();
        Draw(DrawOrder.Flatten());
    }

    public override void Draw(Picture picture, in Matrix3x2 transform, Vector2 size, Vector2 pivot, in Ink ink) =>
        Add(picture, transform, -size * pivot, size, Vector2.Zero, Vector2.One);

    public override void Draw(Picture picture, in Matrix3x2 transform, ReadOnlySpan<Corner> corners, in Ink ink)
    {
        for (var i = 0; i < corners.Length; i += 4)
            Add(
                picture,
                transform,
                corners[i].Position,
                corners[i + 2].Position - corners[i].Position,
                corners[i].PictureFraction,
                corners[i + 2].PictureFraction
            );
    }

    static Texture2D White(GraphicsDevice device)
    {
        var white = new Texture2D(device, 1, 1);
        white.SetData([Color.White]);
        return white;
    }

    void Add(Picture picture, in Matrix3x2 transform, Vector2 low, Vector2 size, Vector2 from, Vector2 to)
    {
        var texture = white;
        var source = new Rectangle(0, 0, 1, 1);
        if (picture.LastAtlasEntry is { Page: { } page } entry)
        {
            texture = page.Texture;
            var pageSize = new Vector2(texture.Width, texture.Height);
            Vector2 a = (entry.TexCoord + entry.TexCoordSize * from) * pageSize,
                b = (entry.TexCoord + entry.TexCoordSize * to) * pageSize;
            source = new((int)a.X, (int)b.Y, Math.Max(1, (int)(b.X - a.X)), Math.Max(1, (int)(a.Y - b.Y)));
        }
        Vector2 right = new(transform.M11, transform.M12),
            up = new(transform.M21, transform.M22);
        var scale =
            new Vector2(right.Length() * size.X / source.Width, up.Length() * size.Y / source.Height) * View.Scale;
        quads.Add(
            new(
                texture,
                source,
                View.ToPixels(Vector2.Transform(low + new Vector2(0, size.Y), transform)),
                -MathF.Atan2(right.Y, right.X),
                scale
            )
        );
    }

    internal void Draw(RenderTarget2D target)
    {
        device.SetRenderTarget(target);
        device.Clear(Color.Black);
        batch.Begin(SpriteSortMode.Deferred, BlendState.AlphaBlend, SamplerState.LinearClamp);
        foreach (var quad in quads)
            batch.Draw(
                quad.Texture,
                quad.At,
                quad.Source,
                Color.White,
                quad.Turn,
                default,
                quad.Scale,
                SpriteEffects.None,
                0
            );
        batch.End();
    }

    public void Dispose()
    {
        batch.Dispose();
        white.Dispose();
    }
}
