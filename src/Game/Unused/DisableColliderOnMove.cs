namespace Kettlorum.Game.Unused;

/// <summary>What moves or grows cannot be pressed. It can again in the first frame in which it stands still.</summary>
public sealed class DisableColliderOnMove : Component
{
    /// <summary>Squared: smaller steps count as standing still.</summary>
    const float Stillness = 1e-10f;

    bool active;
    Vector2 prevPos;
    Vector2 prevScale;

    protected override void Step()
    {
        var pos = Object.WorldPosition;
        var scale = WorldScale;
        var stands =
            Vector2.DistanceSquared(pos, prevPos) < Stillness && Vector2.DistanceSquared(scale, prevScale) < Stillness;
        // Compared with where it last moved to, so that creeping counts as moving, too.
        if (!stands)
        {
            prevPos = pos;
            prevScale = scale;
        }
        SetActive(stands);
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
            new Vector2(Object.World.M11, Object.World.M12).Length(),
            new Vector2(Object.World.M21, Object.World.M22).Length()
        );
}
