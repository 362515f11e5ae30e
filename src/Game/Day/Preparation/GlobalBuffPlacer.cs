namespace Kettlorum.Game.Day;

/// <summary>Stands on a thing in a level and gives it the buffs of its player.</summary>
public sealed class GlobalBuffPlacer : Component
{
    /// <param name="player">Whose thing it is.</param>
    /// <param name="clean">Ends those that it has.</param>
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
