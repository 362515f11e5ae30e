namespace Kettlorum.Game.World;

/// <summary>Raises events when a cook or a guest enters or leaves the cells that its object covers.</summary>
public sealed class ObjectSensor : Component
{
    public delegate void OnCheckIn(SceneObject o);
    public delegate void OnCheckOut(SceneObject o);

    public event OnCheckIn? onCheckIn;
    public event OnCheckOut? onCheckOut;

    ObjectIso iso => Object.GetRequired<ObjectIso>();

    protected override void Started() => WorldIso.instance.AddSensor(this);

    public void CheckIn(int x, int y, SceneObject o)
    {
        if (CheckCollision(x, y))
            onCheckIn?.Invoke(o);
    }

    public void CheckOut(int x, int y, SceneObject o)
    {
        if (CheckCollision(x, y))
            onCheckOut?.Invoke(o);
    }

    public bool CheckCollision(int x, int y) =>
        x >= iso.p_x && x < iso.p_x + iso.size_x && y >= iso.p_y && y < iso.p_y + iso.size_y;
}
