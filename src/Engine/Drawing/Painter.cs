namespace Kettlorum.Engine;

/// <summary>What <see cref="Drawn"/> parts draw with, in the units of the screen.</summary>
public abstract class Painter
{
    /// <summary>Draws a picture into a rectangle of the given size around its pivot, as <paramref name="place"/> puts it on the screen.</summary>
    public abstract void Draw(Picture picture, in Matrix3x2 place, Vector2 size, Vector2 pivot, in Ink ink);

    /// <summary>Draws pieces of a picture: every four corners are one of them.</summary>
    public virtual void Draw(Picture picture, in Matrix3x2 place, ReadOnlySpan<Corner> pieces, in Ink ink) { }

    /// <summary>This will be drawn soon, in its natural size.</summary>
    public virtual void Expect(Picture picture) { }

    /// <summary>Until <see cref="EndClip"/>, nothing is seen outside this rectangle, nor outside those around it.</summary>
    public virtual void BeginClip(in Matrix3x2 place, Vector2 corner, Vector2 size) { }

    public virtual void EndClip() { }

    /// <summary>Until <see cref="EndLayer"/>, everything is drawn on a sheet of its own.</summary>
    public virtual void BeginLayer() { }

    /// <summary>Lays the sheet over what was there before.</summary>
    public virtual void EndLayer(float opacity) { }

    /// <summary>How many pixels of the screen a unit is wide: what has to be sharp goes by whole pixels.</summary>
    public virtual float PixelsPerUnit => 1;

    /// <summary>A plain rectangle.</summary>
    public void Fill(in Matrix3x2 place, Vector2 size, Vector2 pivot, in Ink ink) =>
        Draw(Pictures.Plain, place, size, pivot, ink);

    /// <summary>A straight line between two points of the screen, with round ends.</summary>
    public void Line(Vector2 from, Vector2 to, float width, in Ink ink)
    {
        var way = to - from;
        var place = Matrix3x2.CreateRotation(MathF.Atan2(way.Y, way.X)) * Matrix3x2.CreateTranslation(from);
        SoftShapes.Draw(this, width / 2, softness: .5f, place, new(-width / 2), new(way.Length() + width, width), ink);
    }

    /// <summary>Draws everything in the stack, from the bottom to the top.</summary>
    public void Draw(IReadOnlyList<Stacked> stack)
    {
        for (var i = 0; i < stack.Count; i++)
        {
            var (part, place, opacity, _, _) = stack[i];
            // A fault in one part is told with its place, and hides nobody else.
            try
            {
                if (part is Drawn drawn)
                    drawn.Draw(this, opacity);
                else if (part is SortGroup group && place == StackPlace.GroupBegins)
                    group.Begin(this, opacity);
                else if (part is SortGroup ending && place == StackPlace.GroupEnds)
                    ending.End(this);
            }
            catch (Exception fault)
            {
                Log.Error(part.ToString(), fault);
            }
        }
    }
}
