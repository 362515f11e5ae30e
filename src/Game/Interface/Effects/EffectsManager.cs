namespace Kettlorum.Game;

/// <summary>Short effects by their ids: hits, puffs of smoke, amounts that rise. Copies are used again and again.</summary>
public sealed partial class EffectsManager : OnePerGame<EffectsManager>
{
    /// <summary>An effect that shows something, such as an amount.</summary>
    public interface IGameEffect
    {
        void Init(Parameters param);
    }

    /// <param name="id">One template each.</param>
    /// <param name="fab_effect">Gives itself back when it is over.</param>
    public sealed record GameEffectDTO(EffectId id, Template fab_effect);

    readonly Dictionary<EffectId, Template> dict_effects = [];

    public IReadOnlyList<GameEffectDTO> fab_effects = LevelEffects.All;

    protected override void FirstCreated()
    {
        foreach (var effect in fab_effects) dict_effects.Add(effect.id, effect.fab_effect);
    }

    /// <summary>Null where there is no such effect.</summary>
    public SceneObject? AddEffect(EffectId id, Vector2 position, SceneObject? parent = null) =>
        dict_effects.TryGetValue(id, out var template) ? CreateEffect(template, position, isLocalPosition: false, parent) : null;

    /// <inheritdoc cref="AddEffect"/>
    public SceneObject? AddEffectWithParameters(EffectId id, Parameters param, Vector2 position, bool isLocalPosition = false, SceneObject? parent = null)
    {
        if (!dict_effects.TryGetValue(id, out var template)) return null;
        var effect = CreateEffect(template, position, isLocalPosition, parent);
        effect.Get<IGameEffect>()?.Init(param);
        return effect;
    }

    /// <param name="fab_effect">What it is.</param>
    /// <param name="position">On the screen, or seen from its parent.</param>
    /// <param name="isLocalPosition">Seen from its parent.</param>
    /// <param name="parent">Null for one that belongs to nothing.</param>
    public SceneObject CreateEffect(Template fab_effect, Vector2 position, bool isLocalPosition, SceneObject? parent)
    {
        var effect = Pool.Of($"effect {fab_effect.Method.DeclaringType}.{fab_effect.Method.Name}", fab_effect).Take(parent ?? Object);
        if (isLocalPosition) effect.Position = position;
        else effect.WorldPosition = position;
        return effect;
    }
}
