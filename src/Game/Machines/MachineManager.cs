namespace Kettlorum.Game.Machines;

/// <summary>Makes the signs that hover over machines, and keeps what they share.</summary>
public sealed class MachineManager : OnePerScene<MachineManager>
{
    /// <summary>A picture of the shadow that a piece of scenery casts.</summary>
    public sealed record ScenaryShadowDTO(string name, Picture sprite);

    /// <summary>All signs lie below this.</summary>
    public required SceneObject canvas;

    public Template timer_fab = MachineTimer.Build;
    public Template product_tip_fab = MachineProductTip.Build;
    public Template broken_tip_fab = MachineBrokenTip.Build;
    public Template burned_tip_fab = MachineBurnedTip.Build;

    /// <summary>How something new makes its entrance; null for a level without such a show.</summary>
    public Template? ani_enter_fab;

    /// <summary>The coin that a guest leaves on the desk.</summary>
    public Template? fab_coin;

    public List<ScenaryShadowDTO> scenary_shadows = [];

    public MachineTimer CreateTimer(Vector2 pos, float rot)
    {
        var timer = Create<MachineTimer>("timer", timer_fab, pos);
        timer.SetRotation(rot);
        return timer;
    }

    public MachineProductTip CreateProductTip(Vector2 pos) => Create<MachineProductTip>("tip", product_tip_fab, pos);

    public MachineBrokenTip CreateBrokenTip(Vector2 pos) => Create<MachineBrokenTip>("broken", broken_tip_fab, pos);

    public MachineBurnedTip CreateBurnedTip(Vector2 pos, float rot)
    {
        var tip = Create<MachineBurnedTip>("burnt", burned_tip_fab, pos);
        // The sign leans with the machine, what it shows stays upright.
        tip.Object.Turn = rot;
        tip.Object.Children[0].Turn = -rot;
        return tip;
    }

    /// <summary>The cook holds something else than before: all machines show what he would get now.</summary>
    public static void ProductTipThis(Player player)
    {
        foreach (var machine in WorldIso.instance.GetMachines())
            machine.ProductTipThis(player);
    }

    public Picture? GetScenaryShadow(string name)
    {
        var shadow = scenary_shadows.Find(shadow => shadow.name == name);
        if (shadow is null)
            MyLogger.LogError($"Scenary shadow {name} not found.");
        return shadow?.sprite;
    }

    T Create<T>(string name, Template template, Vector2 at)
        where T : Component
    {
        var sign = SceneObject.Build<T>(name, template, canvas);
        sign.Object.WorldPosition = at;
        return sign;
    }
}
