namespace Kettlorum.Game.Machines;

/// <summary>
/// The sign that appears above a machine that was upgraded since the last day. It shows the gain from the upgrade: how
/// much faster the machine is, with the same number as in the shop, and how many more portions it makes.
/// </summary>
static class GainSign
{
    const float Seconds = 4.5f;
    const float Above = 4;
    const float Height = 38;
    const float Gap = 2;

    internal static void Show(Machine machine)
    {
        if (machine.Level < 2 || Gains(machine).ToArray() is not [_, ..] gains)
            return;
        var sign = SceneObject.Build("gain", root => Build(root, gains), MachineManager.instance.canvas);
        sign.WorldPosition = machine.Object.WorldPosition + machine.GetTimerPos() + new Vector2(0, Above);
        sign.Y = FindFreeY(sign);
        sign.Scale = default;
        Tweens
            .Sequence(sign)
            .Append(sign.ScaleTo(1, .3f).WithEase(Ease.OutBack))
            .AppendPause(Seconds)
            .Append(sign.ScaleTo(0, .2f).WithEase(Ease.InBack))
            .Then(sign.Destroy);
    }

    /// <summary>
    /// Returns the vertical position closest to the sign's own at which it covers no other sign. Machines are often
    /// upgraded together with their neighbours, and stand closer to them than the signs are wide.
    /// </summary>
    static float FindFreeY(SceneObject sign)
    {
        var others = sign.Parent!.Children.Where(other =>
                other != sign
                && other.Name == sign.Name
                && MathF.Abs(other.X - sign.X) < (other.Size.X + sign.Size.X) / 2
            )
            .Select(static other => other.Y)
            .ToList();
        return others
            .SelectMany(static y => new[] { y - Height - Gap, y + Height + Gap })
            .Prepend(sign.Y)
            .Where(y => others.TrueForAll(other => MathF.Abs(other - y) >= Height))
            .MinBy(y => MathF.Abs(y - sign.Y));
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
        root.Size = new(76 * gains.Length + 14, Height);
        var face = root.Nine("row", root.Size.X, Height);
        var line = face.Object.Line(7);
        foreach (var (icon, gain) in gains)
        {
            line.Picture(icon, 24);
            line.Read($"{gain}", 17);
        }
    }
}
