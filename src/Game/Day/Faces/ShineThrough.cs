using Kettlorum.Game.IsoSorting;

namespace Kettlorum.Game.Day;

/// <summary>
/// Draws a faint copy of a cook in front of everything that hides the cook. The copy is only drawn while the cook is
/// hidden, because it needs a render target of its own, which is expensive.
/// </summary>
/// <param name="cook">
/// The cook's object, which is sorted on the floor together with everything that could hide it.
/// </param>
/// <param name="bodies">The parts of the cook that are drawn again.</param>
sealed class ShineThrough(SceneObject cook, params IEnumerable<Animator?> bodies) : Component
{
    const float Opacity = .45f;

    /// <summary>
    /// The largest distance from an object's position to the edge of its picture. Objects that are further away can't
    /// hide the cook.
    /// </summary>
    const float Reach = 200;

    static readonly Vector2 low = new(-36, -4);
    static readonly Vector2 high = new(36, 128);

    FadeGroup copy = null!; // Set in Created.

    /// <summary>Runs after the floor has been sorted, because the draw order shows what hides the cook.</summary>
    public override int Order => 101;

    protected override void Created()
    {
        // Draw the copy behind the signs and bubbles, which are in the same layer.
        copy = Object.Add(
            new FadeGroup
            {
                Layer = "ObjectIsoTop",
                SortOrder = 1,
                Opacity = 0,
            }
        );
        foreach (var body in bodies)
            if (body is not null)
                Object.Add(new SecondDrawing(body.Object));
    }

    protected override void LateStep() => copy.Opacity = IsHidden() ? Opacity : 0;

    bool IsHidden()
    {
        if (IsoWorldSorting.Current is not { } floor)
            return true;
        var position = cook.WorldPosition;
        var order = cook.GetRequired<SortGroup>().SortOrder;
        foreach (var thing in floor.global_iso_sorting_group.children)
            if (
                thing.Object != cook
                && thing.Get<SortGroup>()?.SortOrder >= order
                && Vector2.Distance(thing.Object.WorldPosition, position) < Reach
                && Covers(thing, position)
            )
                return true;
        return false;
    }

    static bool Covers(IsoObjectSorting thing, Vector2 position)
    {
        if (thing.Get<Collider>() is not { } collider)
            return true;
        var (from, to) = collider.Bounds;
        return from.X < position.X + high.X
            && to.X > position.X + low.X
            && from.Y < position.Y + high.Y
            && to.Y > position.Y + low.Y;
    }
}
