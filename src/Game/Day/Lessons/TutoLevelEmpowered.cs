namespace Kettlorum.Game.Day;

/// <summary>
/// The lesson about dishes that were prepared with spices, for which guests pay more. It's given in the first cafe
/// where the player has such a dish.
/// </summary>
public sealed class TutoLevelEmpowered() : GreetingLesson("empower"), IGlobalTutoLevel
{
    public override bool CanShowTutoHub => true;

    /// <summary>A dish that the player has prepared with spices, or null if there's none.</summary>
    static ProductDTO? Prepared =>
        ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .Find(static dish => dish.GetLevel() > 0 && dish.empower is { status.stock: > 0 } tray && tray.IsValid());

    public bool CheckTutoCondition() => Prepared is not null;

    public string[] GetFixedMenu() => Prepared is { } dish ? [dish.Id] : [];
}
