namespace Kettlorum.Game;

/// <summary>Trays that were prepared with spices bring more. Comes in whichever cafe has the first of them.</summary>
public sealed class TutoLevelEmpowered : TutoLevel, IGlobalTutoLevel
{
    const string Name = "empower";

    public override bool CanShowTutoHub => true;

    /// <summary>Null while nothing is prepared.</summary>
    static ProductDTO? Prepared =>
        ProductManager.instance.GetItems(LevelManager.instance.Stage).Find(static dish => dish.GetLevel() > 0 && dish.empower is { status.stock: > 0 } tray && tray.IsValid());

    public bool CheckTutoCondition() => Prepared is not null;

    public string[] GetFixedMenu() => Prepared is { } dish ? [dish.Id] : [];

    public override void OnStartTutorial()
    {
        TakeOrder.AUTO_TAKE = true;
        TrackingAnalManager.Instance.RegisterTutoBegin(Name);
    }

    protected override void OnStartPhase()
    {
        base.OnStartPhase();
        if (curr_order == 0) LeadToMiddle();
        if (curr_order == 1) TakeOrder.IS_ENABLED = true;
    }

    protected override void OnEndPhase()
    {
        if (curr_order == 0) SendGuest();
    }

    protected override void OnEndTutorial()
    {
        HandOver();
        TrackingAnalManager.Instance.RegisterTutoComplete(Name);
    }
}
