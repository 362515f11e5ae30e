using Kettlorum.Game.IsoSorting;

namespace Kettlorum.Game.Day;

/// <summary>
/// A cook shines through what hides him. As long as nothing does, he is not painted a second time: that takes a sheet of its own, and is dear.
/// </summary>
/// <param name="cook">Stands on the floor like all that could hide him.</param>
/// <param name="bodies">What of him is painted again.</param>
sealed class ShineThrough(SceneObject cook, params IEnumerable<Animator?> bodies) : Component
{
    const float Opacity = .45f;

    /// <summary>Nothing on a floor reaches further from its place.</summary>
    const float Reach = 200;

    static readonly Vector2 low = new(-36, -4);
    static readonly Vector2 high = new(36, 128);

    FadeGroup sheet = null!; // From Created on.

    /// <summary>When the floor was sorted.</summary>
    public override int Order => 101;

    protected override void Created()
    {
        // Below the signs.
        sheet = Object.Add(
            new FadeGroup
            {
                Layer = "ObjectIsoTop",
                SortOrder = 1,
                Opacity = 0,
            }
        );
        foreach (var body in bodies)
            if (body is not null)
                Object.Add(new Echo(body.Object));
    }

    protected override void LateStep() => sheet.Opacity = IsHidden() ? Opacity : 0;

    bool IsHidden()
    {
        if (IsoWorldSorting.Current is not { } floor)
            return true;
        var place = cook.WorldPosition;
        var order = cook.Need<SortGroup>().SortOrder;
        foreach (var thing in floor.global_iso_sorting_group.children)
            if (
                thing.Object != cook
                && thing.Get<SortGroup>()?.SortOrder >= order
                && Vector2.Distance(thing.Object.WorldPosition, place) < Reach
                && Covers(thing, place)
            )
                return true;
        return false;
    }

    static bool Covers(IsoObjectSorting thing, Vector2 place)
    {
        if (thing.Get<Collider>() is not { } seen)
            return true;
        var (from, to) = seen.Bounds;
        return from.X < place.X + high.X
            && to.X > place.X + low.X
            && from.Y < place.Y + high.Y
            && to.Y > place.Y + low.Y;
    }
}
