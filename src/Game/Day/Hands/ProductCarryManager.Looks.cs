namespace Kettlorum.Game.Day;

/// <summary>The position, draw order and visibility of the dishes.</summary>
public sealed partial class ProductCarryManager
{
    /// <summary>If this is a tray, the number of its desk.</summary>
    public int row;

    /// <summary>
    /// Identifies the guest in <see cref="CustomerConsumer.onSwitch"/>, the event for forgotten orders.
    /// </summary>
    public string EventID => CustomerConsumer.HiddenOrderId(row, player);

    /// <summary>
    /// Returns the layer for the dishes. The rival's dishes are drawn behind those of the human player.
    /// </summary>
    public string GetCarryLayer() => omni_player.GetType() == typeof(OmniPlayer) ? "ObjectIso" : "ObjectIsoBotter";

    public void UpdateCarryLayer()
    {
        var layer = GetCarryLayer();
        foreach (var place in inventory)
            place.SetLayer(layer);
    }

    public void SetPosition(Vector2 p)
    {
        for (var i = 0; i < inventory.Length; i++)
            SetPosition(p, i);
    }

    public void SetPosition(Vector2 p, int index) => inventory[index].Object.Position = p;

    public void SetDepth(int value)
    {
        for (var i = 0; i < inventory.Length; i++)
            SetDepth(value, i);
    }

    public void SetDepth(int value, int index) => inventory[index].SetDepth(value);

    public void UpdateStateView(bool show)
    {
        foreach (var place in inventory)
            place.UpdateStateView(show);
    }

    /// <summary>Shows the ghosts in all places again, because the guest has remembered the order.</summary>
    public void Reveal()
    {
        foreach (var place in inventory)
            place.Show();
    }

    public void Sub() => CustomerConsumer.onSwitch += OnVisibilitySwitch;

    public void UnSub() => CustomerConsumer.onSwitch -= OnVisibilitySwitch;

    protected override void Destroyed() => UnSub();

    /// <param name="id">The guest who forgets or remembers. Ignored if it isn't <see cref="EventID"/>.</param>
    /// <param name="targets">The index of the dish to hide, or 2 for all dishes.</param>
    /// <param name="isHidden">If false, all dishes are shown again, whatever <paramref name="targets"/> is.</param>
    public void OnVisibilitySwitch(string id, int targets, bool isHidden)
    {
        if (id != EventID)
            return;
        for (var i = 0; i < inventory.Length; i++)
            if (CustomerConsumer.AppliesToDish(i, targets, isHidden))
                inventory[i].Switch(isHidden);
    }
}
