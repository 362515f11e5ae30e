namespace Kettlorum.Game.Day;

/// <summary>Trays that were prepared with spices bring more. Comes in whichever cafe has the first of them.</summary>
public sealed class TutoLevelEmpowered() : GreetingLesson("empower"), IGlobalTutoLevel
{
    public override bool CanShowTutoHub => true;

    /// <summary>Null while nothing is prepared.</summary>
    static ProductDTO? Prepared =>
        ProductManager
            .instance.GetItems(LevelManager.instance.Stage)
            .Find(static dish => dish.GetLevel() > 0 && dish.empower is { status.stock: > 0 } tray && tray.IsValid());

    public bool CheckTutoCondition() => Prepared is not null;

    public string[] GetFixedMenu() => Prepared is { } dish ? [dish.Id] : [];
}
