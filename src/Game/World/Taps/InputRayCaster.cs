namespace Kettlorum.Game;

/// <summary>Finds what the player taps on the floor, and tells the topmost of it.</summary>
public sealed class InputRayCaster : Component
{
    /// <summary>Wants to know when it is tapped.</summary>
    public interface IReceiver
    {
        void OnMouseDown_IRC();
    }

    /// <summary>Which planes of colliders it sees; 0 for all.</summary>
    public uint mask;

    readonly List<Collider> hits = [];

    /// <summary>Before the cook hears of a tap on the floor: what was tapped keeps him from walking there as well.</summary>
    public override int Order => -50;

    protected override void Step()
    {
        // A button of the game's frame lies before the floor, and a tap on it is not meant for what is behind.
        if (!Pointer.WasPressed || Pointer.IsOverInterface) return;
        Physics.At(Pointer.PressedAt, hits, new(Planes: mask));
        foreach (var hit in hits)
            if (hit.Get<IReceiver>() is { } receiver)
            {
                receiver.OnMouseDown_IRC();
                return;
            }
    }
}
