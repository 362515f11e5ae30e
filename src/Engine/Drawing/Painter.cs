namespace Kettlorum.Engine;

/// <summary>
/// The drawing commands for <see cref="Drawn"/> components. All positions and sizes are in the units of <see
/// cref="View"/>.
/// </summary>
public abstract class Painter
{
    /// <summary>
    /// Draws a picture at the given size. <paramref name="transform"/> converts positions relative to the pivot to
    /// positions on the screen.
    /// </summary>
    public abstract void Draw(Picture picture, in Matrix3x2 transform, Vector2 size, Vector2 pivot, in Ink ink);

    /// <summary>Draws parts of a picture as quads. Each group of four corners forms one quad.</summary>
    public virtual void Draw(Picture picture, in Matrix3x2 transform, ReadOnlySpan<Corner> corners, in Ink ink) { }

    /// <summary>Paints a picture in advance, because it will soon be drawn at its natural size.</summary>
    public virtual void Preload(Picture picture) { }

    /// <summary>Until <see cref="EndClip"/>, clips everything to this rectangle. Nested clips intersect.</summary>
    public virtual void BeginClip(in Matrix3x2 transform, Vector2 corner, Vector2 size) { }

    public virtual void EndClip() { }

    /// <summary>Until <see cref="EndOffscreen"/>, draws everything on a separate, transparent layer.</summary>
    public virtual void BeginOffscreen() { }

    /// <summary>Draws the finished layer over what was there before.</summary>
    public virtual void EndOffscreen(float opacity) { }

    /// <summary>Screen pixels per unit, for rounding the edges of sharp shapes to whole pixels.</summary>
    public virtual float PixelsPerUnit => 1;

    public void Fill(in Matrix3x2 transform, Vector2 size, Vector2 pivot, in Ink ink) =>
        Draw(Pictures.Plain, transform, size, pivot, ink);

    /// <summary>Draws a straight line between two points on the screen, with round ends.</summary>
    public void Line(Vector2 from, Vector2 to, float width, in Ink ink)
    {
        var offset = to - from;
        var transform = Matrix3x2.CreateRotation(MathF.Atan2(offset.Y, offset.X)) * Matrix3x2.CreateTranslation(from);
        SoftShapes.Draw(
            this,
            width / 2,
            softness: .5f,
            transform,
            new(-width / 2),
            new(offset.Length() + width, width),
            ink
        );
    }

    /// <summary>Draws all entries of a draw order, from the bottom to the top.</summary>
    public void Draw(IReadOnlyList<DrawEntry> stack)
    {
        for (var i = 0; i < stack.Count; i++)
        {
            var (part, place, opacity, _, _) = stack[i];
            // An error in one component is logged with its path, and the others are still drawn.
            try
            {
                if (part is Drawn drawn)
                    drawn.Draw(this, opacity);
                else if (part is SortGroup group && place == StackPlace.GroupBegins)
                    group.Begin(this, opacity);
                else if (part is SortGroup ending && place == StackPlace.GroupEnds)
                    ending.End(this);
            }
            catch (Exception exception)
            {
                Log.Error(part.ToString(), exception);
            }
        }
    }
}
