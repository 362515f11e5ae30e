namespace Kettlorum.Game.Economy;

/// <summary>Lets something befall a thing for a while.</summary>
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
