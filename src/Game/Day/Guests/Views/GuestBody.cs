namespace Kettlorum.Game.Day;

/// <summary>
/// The two bodies of a walking guest, one drawn from the front and one from the back. The one that isn't shown has a
/// scale of 0.
/// </summary>
sealed class GuestBody(Animator front, Animator back)
{
    internal static GuestBody Build(SceneObject view, SuitsCustomerManager.SuitDTO suit) =>
        new(
            view.AddChild("front", suit.fab_front).GetRequired<Animator>(),
            view.AddChild("back", suit.fab_back).GetRequired<Animator>()
        );

    internal void Set(string parameter, float value)
    {
        front.Set(parameter, value);
        back.Set(parameter, value);
    }

    internal void Set(string parameter, bool value) => Set(parameter, value ? 1 : 0);

    internal void Fire(string trigger) => Set(trigger, true);

    /// <summary>
    /// Turns the guest towards one of the four directions of the floor. Any other direction is ignored.
    /// </summary>
    internal void Face(Vector2 direction)
    {
        var (shown, mirrored) = direction switch
        {
            { X: 1 } => (front, false),
            { X: -1 } => (back, false),
            { Y: 1 } => (back, true),
            { Y: -1 } => (front, true),
            _ => (null, false),
        };
        if (shown is null)
            return;
        front.Object.Scale = back.Object.Scale = default;
        shown.Object.Scale = new(mirrored ? -1 : 1, 1);
    }

    internal void Destroy()
    {
        front.Object.Destroy();
        back.Object.Destroy();
    }
}
