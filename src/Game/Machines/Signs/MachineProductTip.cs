namespace Kettlorum.Game.Machines;

/// <summary>
/// The sign above a machine that shows which dish the cook would get there in exchange for what they are holding.
/// </summary>
public sealed class MachineProductTip : Component
{
    public required Sprite ico;

    public static void Build(SceneObject root)
    {
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 11 });
        root.AddChild("bubble").Add(new Sprite("mark/tip"));
        var dish = root.AddChild("dish");
        dish.Size = new(34);
        root.Add(new MachineProductTip { ico = dish.Add(new Sprite(Pictures.Plain)) });
    }

    /// <summary>Shows the icon of a dish. Does nothing if the dish has no icon.</summary>
    public void Show(string product_id)
    {
        if (DLCManager.instance.GetProductIco(product_id) is not { } icon)
            return;
        ico.Picture = icon.ico_gift;
        if (Object.Active)
            return;
        Object.Active = true;
        Object.Scale = new(.4f);
        Object.ScaleTo(1, .2f).WithEase(Ease.OutBack);
    }

    public void Hide()
    {
        Tweens.Kill(Object);
        Object.Active = false;
    }
}
