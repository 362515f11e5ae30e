namespace Kettlorum.Game.Economy;

/// <summary>All buffs, and what happens to a thing that gets the same one twice.</summary>
public sealed class BuffManager : OnePerGame<BuffManager>
{
    public enum BuffRule
    {
        Ignore,
        Stack,
        Override,
    }

    /// <param name="id">Which.</param>
    /// <param name="fab_buff">Carries a <see cref="TimedEffect"/>.</param>
    /// <param name="rule">For the second of its kind.</param>
    public sealed record BuffDTO(BuffId id, Template fab_buff, BuffRule rule);

    readonly Dictionary<BuffId, BuffDTO> dict_buffs = [];

    public BuffDTO[] buffs = BuffTable.Read();

    protected override void FirstCreated()
    {
        foreach (var buff in buffs)
            dict_buffs.Add(buff.id, buff);
    }

    public BuffDTO? GetBuff(BuffId id) => dict_buffs.GetValueOrDefault(id);

    /// <summary>What a buff does to a stat, to be told before it is bought. Null for one that changes none.</summary>
    public StatBuff? GetStatBuff(BuffId id) =>
        GetBuff(id) is { } buff ? SceneObject.Sample($"{id}", buff.fab_buff).Get<StatBuff>() : null;

    /// <summary>The buff as it works on the thing now; null when it does not, or has just ended.</summary>
    public static SceneObject? FindBuff(BuffId id, SceneObject target) => target.Find($"{id}");

    public void RequestBuff(BuffId id, SceneObject target)
    {
        if (GetBuff(id) is not { } buff)
            return;
        var present = FindBuff(id, target)?.Need<TimedEffect>();
        if (present is null || buff.rule == BuffRule.Stack)
            CreateBuff(id, target, buff);
        else if (buff.rule == BuffRule.Override)
            present.Reset();
    }

    public static void CreateBuff(BuffId id, SceneObject target, BuffDTO buff)
    {
        var effect = SceneObject.Build<TimedEffect>($"{id}", buff.fab_buff, target);
        effect.target = target;
        effect.Apply();
    }
}
