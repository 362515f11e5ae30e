namespace Kettlorum.Game.Machines;

/// <summary>Over a machine: the dish that the cook would get, with what he holds now.</summary>
public sealed class MachineProductTip : Component
{
    public required Sprite ico;

    public static void Build(SceneObject root)
    {
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 11 });
        root.Child("bubble").Add(new Sprite("mark/tip"));
        var dish = root.Child("dish");
        dish.Size = new(34);
        root.Add(new MachineProductTip { ico = dish.Add(new Sprite(Pictures.Plain)) });
    }

    /// <summary>A dish without an icon changes nothing.</summary>
    public void Show(string product_id)
    {
        if (DLCManager.instance.GetProductIco(product_id) is not { } icon)
            return;
        ico.Picture = icon.ico_gift;
        if (Object.Active)
            return;
        Object.Active = true;
        Object.Scale = new(.4f);
        Object.ScaleTo(1, .2f).By(Ease.OutBack);
    }

    public void Hide()
    {
        Tweens.Kill(Object);
        Object.Active = false;
    }
}
