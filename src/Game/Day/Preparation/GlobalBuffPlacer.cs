namespace Kettlorum.Game.Day;

/// <summary>Applies the buffs of a player to the object that this component is on.</summary>
public sealed class GlobalBuffPlacer : Component
{
    /// <param name="player">The player who owns the object.</param>
    /// <param name="clean">If true, the buffs that the object already has are removed first.</param>
    public void Init(OmniPlayer player, bool clean)
    {
        if (clean)
            foreach (var effect in Object.All<TimedEffect>().ToArray())
                effect.EndEffect();
        foreach (var buff in GlobalBuffManager.instance.GetActiveBuffs(player))
            RequestBuffManual(buff);
    }

    public void RequestBuffManual(BuffId id) => BuffManager.instance.RequestBuff(id, Object);
}
