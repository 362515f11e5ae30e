namespace Kettlorum.Game.Machines;

/// <summary>
/// Creates the signs above the machines, and stores the templates and pictures that all machines of a level share.
/// </summary>
public sealed class MachineManager : OnePerScene<MachineManager>
{
    /// <summary>The picture of the shadow of a piece of scenery.</summary>
    public sealed record ScenaryShadowDTO(string name, Picture sprite);

    /// <summary>The parent of all signs.</summary>
    public required SceneObject canvas;

    public Template timer_fab = MachineTimer.Build;
    public Template product_tip_fab = MachineProductTip.Build;
    public Template broken_tip_fab = MachineBrokenTip.Build;
    public Template burned_tip_fab = MachineBurnedTip.Build;

    /// <summary>
    /// Builds the effect with which a newly bought object appears on the floor. Null for a level without such an
    /// effect.
    /// </summary>
    public Template? ani_enter_fab;

    /// <summary>Builds the coin that a guest leaves on the desk. Null for the usual coin.</summary>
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
        // The sign is tilted with the machine, but its icon stays upright.
        tip.Object.Rotation = rot;
        tip.Object.Children[0].Rotation = -rot;
        return tip;
    }

    /// <summary>
    /// Updates the product tips of all machines. Called when the cook has picked something up or put it down.
    /// </summary>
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
