namespace Kettlorum.Game.Economy;

/// <summary>All buffs, and what happens if an object gets the same one twice.</summary>
public sealed class BuffManager : OnePerGame<BuffManager>
{
    public enum BuffRule
    {
        Ignore,
        Stack,
        Override,
    }

    /// <param name="fab_buff">The template of the buff, which must have a <see cref="TimedEffect"/>.</param>
    /// <param name="rule">What happens if the object already has this buff.</param>
    public sealed record BuffDTO(BuffId id, Template fab_buff, BuffRule rule);

    readonly Dictionary<BuffId, BuffDTO> dict_buffs = [];

    public BuffDTO[] buffs = BuffTable.Read();

    protected override void InstanceCreated()
    {
        foreach (var buff in buffs)
            dict_buffs.Add(buff.id, buff);
    }

    public BuffDTO? GetBuff(BuffId id) => dict_buffs.GetValueOrDefault(id);

    /// <summary>
    /// Returns what a buff does to a stat, so that it can be described before the player buys it. Null if the buff
    /// changes no stat.
    /// </summary>
    public StatBuff? GetStatBuff(BuffId id) =>
        GetBuff(id) is { } buff ? SceneObject.BuildDetached($"{id}", buff.fab_buff).Get<StatBuff>() : null;

    /// <summary>
    /// Finds a buff that is affecting an object. Returns null if there is none, or if it has just ended.
    /// </summary>
    public static SceneObject? FindBuff(BuffId id, SceneObject target) => target.Find($"{id}");

    public void RequestBuff(BuffId id, SceneObject target)
    {
        if (GetBuff(id) is not { } buff)
            return;
        var existing = FindBuff(id, target)?.GetRequired<TimedEffect>();
        if (existing is null || buff.rule == BuffRule.Stack)
            CreateBuff(id, target, buff);
        else if (buff.rule == BuffRule.Override)
            existing.Reset();
    }

    public static void CreateBuff(BuffId id, SceneObject target, BuffDTO buff)
    {
        var effect = SceneObject.Build<TimedEffect>($"{id}", buff.fab_buff, target);
        effect.target = target;
        effect.Apply();
    }
}
