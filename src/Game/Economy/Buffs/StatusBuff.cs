namespace Kettlorum.Game.Economy;

/// <summary>A buff that gives an object a status for a while, such as being wet.</summary>
public sealed class StatusBuff : TimedEffect
{
    public StatusId status_id;

    protected override void ApplyEffect() => Set(true);

    public override void EndEffect()
    {
        Set(false);
        base.EndEffect();
    }

    void Set(bool value) => target?.Get<StatusGeneric>()?.SetStatusActive(status_id, value);
}
