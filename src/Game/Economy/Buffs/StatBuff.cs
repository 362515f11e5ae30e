namespace Kettlorum.Game.Economy;

public sealed class StatBuff : TimedEffect
{
    public StatId stat_id;

    /// <summary>Added to the stat.</summary>
    public float value_add;

    /// <summary>Added to the factor that the stat is multiplied by.</summary>
    public float value_mult;

    bool isApplied;

    protected override void ApplyEffect()
    {
        isApplied = true;
        Change(1);
    }

    public override void EndEffect()
    {
        // A buff that ends before it has started has nothing to undo.
        if (isApplied)
            Change(-1);
        isApplied = false;
        base.EndEffect();
    }

    void Change(int sign)
    {
        if (target?.Get<Stats>() is not { } stats)
            return;
        if (value_add != 0)
            stats.SetModStatAdd(stat_id, sign * value_add);
        if (value_mult != 0)
            stats.SetModStatMult(stat_id, sign * value_mult);
    }
}
