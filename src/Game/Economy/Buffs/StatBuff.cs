namespace Kettlorum.Game.Economy;

/// <summary>Changes a stat.</summary>
public sealed class StatBuff : TimedEffect
{
    public StatId stat_id;

    /// <summary>Added to the stat; added to its factor.</summary>
    public float value_add;
    public float value_mult;

    bool isFelt;

    protected override void ApplyEffect()
    {
        isFelt = true;
        Change(1);
    }

    public override void EndEffect()
    {
        // One that ends before it began has nothing to take back.
        if (isFelt)
            Change(-1);
        isFelt = false;
        base.EndEffect();
    }

    void Change(int direction)
    {
        if (target?.Get<Stats>() is not { } stats)
            return;
        if (value_add != 0)
            stats.SetModStatAdd(stat_id, direction * value_add);
        if (value_mult != 0)
            stats.SetModStatMult(stat_id, direction * value_mult);
    }
}
