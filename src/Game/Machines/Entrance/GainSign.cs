namespace Kettlorum.Game.Machines;

/// <summary>
/// The sign that appears above a machine that was upgraded since the last day. It shows the gain from the upgrade: how
/// much faster the machine is, with the same number as in the shop, and how many more portions it makes.
/// </summary>
static class GainSign
{
    const float Seconds = 4.5f;
    const float Above = 4;

    internal static void Show(Machine machine)
    {
        if (machine.Level < 2 || Gains(machine).ToArray() is not [_, ..] gains)
            return;
        var sign = SceneObject.Build("gain", root => Build(root, gains), MachineManager.instance.canvas);
        sign.WorldPosition = machine.Object.WorldPosition + machine.GetTimerPos() + new Vector2(0, Above);
        sign.Scale = default;
        Tweens
            .Sequence(sign)
            .Append(sign.ScaleTo(1, .3f).WithEase(Ease.OutBack))
            .AppendPause(Seconds)
            .Append(sign.ScaleTo(0, .2f).WithEase(Ease.InBack))
            .Then(sign.Destroy);
    }

    static IEnumerable<(string Icon, string Gain)> Gains(Machine machine)
    {
        var production = machine.Production[machine.prod_index];
        var level = machine.Level;
        var first = production.GetProdTime(1);
        var current = production.GetProdTime(level);
        if (current < production.GetProdTime(level - 1))
            yield return ("lightning", $"+{ShopUpgrades.Percent((first - current) / first)}");
        if (production.GetCapacity(level) - production.GetCapacity(level - 1) is > 0 and var extraPortions)
            yield return (
                "portion",
                extraPortions > ShopUpgrades.UnlimitedCapacity
                    ? LocalizationManager.instance.GetText("max_buy")
                    : $"+{extraPortions}"
            );
    }

    static void Build(SceneObject root, (string Icon, string Gain)[] gains)
    {
        root.Add(new SortGroup { Layer = "ObjectIsoTop", SortOrder = 13 });
        var face = root.Nine("row", 76 * gains.Length + 14, 38);
        var line = face.Object.Line(7);
        foreach (var (icon, gain) in gains)
        {
            line.Picture(icon, 24);
            line.Read($"{gain}", 17);
        }
    }
}
