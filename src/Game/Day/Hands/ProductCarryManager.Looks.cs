namespace Kettlorum.Game.Day;

/// <summary>Where the dishes are seen, and whether.</summary>
public sealed partial class ProductCarryManager
{
    /// <summary>For a tray, the row of its desk.</summary>
    public int row;

    /// <summary>What a guest's secrets go by.</summary>
    public string EventID => CustomerConsumer.SecretOf(row, player);

    /// <summary>A rival and all that he carries pass behind.</summary>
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

    /// <summary>Shows all dishes that were hidden.</summary>
    public void Reveal()
    {
        foreach (var place in inventory)
            place.Show();
    }

    public void Sub() => CustomerConsumer.onSwitch += OnVisibilitySwitch;

    public void UnSub() => CustomerConsumer.onSwitch -= OnVisibilitySwitch;

    protected override void Destroyed() => UnSub();

    /// <param name="id">Of the tray that is meant.</param>
    /// <param name="targets">Which place, or 2 for all.</param>
    /// <param name="isHidden">What is hidden one by one is shown again all at once.</param>
    public void OnVisibilitySwitch(string id, int targets, bool isHidden)
    {
        if (id != EventID)
            return;
        for (var i = 0; i < inventory.Length; i++)
            if (CustomerConsumer.IsMeant(i, targets, isHidden))
                inventory[i].Switch(isHidden);
    }
}
