namespace Kettlorum.Game.Day;

/// <summary>
/// The lesson about trays that were prepared with spices, which earn more. It comes in the first cafe where the
/// player has such a tray.
/// </summary>
public sealed class TutoLevelEmpowered() : GreetingLesson("empower"), IGlobalTutoLevel
{
    public override bool CanShowTutoHub => true;

    /// <summary>A dish of which trays have been prepared, or null if there is none.</summary>
    static ProductDTO? Prepared =>
        ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .Find(static dish => dish.GetLevel() > 0 && dish.empower is { status.stock: > 0 } tray && tray.IsValid());

    public bool CheckTutoCondition() => Prepared is not null;

    public string[] GetFixedMenu() => Prepared is { } dish ? [dish.Id] : [];
}
