namespace Kettlorum.Game.Unused;

/// <summary>
/// Makes an object ignore presses while it moves or changes its size. It reacts again in the first frame in which it
/// stands still.
/// </summary>
public sealed class DisableColliderOnMove : Component
{
    /// <summary>The square of the distance below which the object counts as standing still.</summary>
    const float Stillness = 1e-10f;

    bool active;
    Vector2 prevPos;
    Vector2 prevScale;

    protected override void Step()
    {
        var pos = Object.WorldPosition;
        var scale = WorldScale;
        var isStill =
            Vector2.DistanceSquared(pos, prevPos) < Stillness && Vector2.DistanceSquared(scale, prevScale) < Stillness;
        // Compare with the last position that counted as a movement, not with the last frame. Otherwise very slow
        // movements would never be noticed.
        if (!isStill)
        {
            prevPos = pos;
            prevScale = scale;
        }
        SetActive(isStill);
    }

    public void SetActive(bool active)
    {
        if (this.active == active)
            return;
        this.active = active;
        if (Get<Collider>() is { } collider)
            collider.IsOn = active;
    }

    Vector2 WorldScale =>
        new(
            new Vector2(Object.WorldTransform.M11, Object.WorldTransform.M12).Length(),
            new Vector2(Object.WorldTransform.M21, Object.WorldTransform.M22).Length()
        );
}
