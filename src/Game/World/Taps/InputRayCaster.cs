namespace Kettlorum.Game.World;

/// <summary>Finds what the player taps on the floor, and tells the topmost of it.</summary>
public sealed class InputRayCaster : Component
{
    /// <summary>Wants to know when it is tapped.</summary>
    public interface IReceiver
    {
        void OnMouseDown_IRC();

        /// <summary>False: now a tap on it is meant for what stands behind it.</summary>
        bool IsInUse => true;
    }

    /// <summary>Which planes of colliders it sees; 0 for all.</summary>
    public uint mask;

    /// <summary>Nobody aims at the edge of a small plate to the unit.</summary>
    const float Missed = 5;

    readonly List<Collider> hits = [];

    /// <summary>Before the cook hears of a tap on the floor: what was tapped keeps him from walking there as well.</summary>
    public override int Order => -50;

    protected override void Step()
    {
        // A button of the game's frame lies before the floor, and a tap on it is not meant for what is behind.
        if (!Pointer.WasPressed || Pointer.IsOverInterface)
            return;
        FindAt(Pointer.PressedAt)?.OnMouseDown_IRC();
    }

    /// <summary>The topmost thing there that can be tapped; where there is none, one that was just missed.</summary>
    public IReceiver? FindAt(Vector2 point)
    {
        Physics.At(point, hits, new(Planes: mask));
        if (First() is { } hit)
            return hit;
        Physics.In(point - new Vector2(Missed), point + new Vector2(Missed), hits, new(Planes: mask));
        return First();
    }

    IReceiver? First()
    {
        foreach (var hit in hits)
            if (hit.Get<IReceiver>() is { IsInUse: true } found)
                return found;
        return null;
    }
}
