namespace Kettlorum.Game.Interface;

/// <summary>
/// Plays effects by their ids. Some effects are objects from a pool, which return there by themselves. Others are
/// permanent particle emitters, which can emit at any position.
/// </summary>
public abstract class EffectRegistry<T> : OnePerGame<T>
    where T : EffectRegistry<T>
{
    /// <param name="id">The id of the effect. There's one template for each effect.</param>
    /// <param name="fab_effect">
    /// The template. Its object must return itself to the pool when the effect is over.
    /// </param>
    public sealed record GameEffectDTO(EffectId id, Template fab_effect);

    /// <param name="id">The id of the effect. There's one emitter for each effect.</param>
    /// <param name="emitter">The emitter, which must not emit anything by itself.</param>
    public sealed record GameEmitterDTO(EffectId id, Particles emitter);

    readonly Dictionary<EffectId, Template> dict_effects = [];
    readonly Dictionary<EffectId, Particles> dict_emitters = [];

    public IReadOnlyList<GameEffectDTO> fab_effects = [];
    public IReadOnlyList<GameEmitterDTO> emitters = [];

    /// <summary>The parent of effects that belong to the interface.</summary>
    public SceneObject? canvas;

    protected override void InstanceCreated()
    {
        foreach (var effect in fab_effects)
            dict_effects.Add(effect.id, effect.fab_effect);
        foreach (var (id, emitter) in emitters)
            dict_emitters.Add(id, emitter);
    }

    /// <summary>Shows an effect. Returns null if there's no such effect.</summary>
    public SceneObject? AddEffect(EffectId id, Vector2 position, SceneObject? parent = null) =>
        dict_effects.TryGetValue(id, out var template)
            ? Create(template, position, isLocalPosition: false, parent)
            : null;

    private protected SceneObject? Add(
        EffectId id,
        Parameters param,
        Vector2 position,
        bool isLocalPosition,
        SceneObject? parent
    )
    {
        if (!dict_effects.TryGetValue(id, out var template))
            return null;
        var effect = Create(template, position, isLocalPosition, parent);
        effect.Get<EffectsManager.IGameEffect>()?.Init(param);
        return effect;
    }

    private protected SceneObject Create(
        Template fab_effect,
        Vector2 position,
        bool isLocalPosition,
        SceneObject? parent
    )
    {
        var effect = Pool.Of(fab_effect).Rent(parent ?? Object);
        // Only effects that belong to the interface have a size.
        if (parent is null && canvas is not null && effect.Size != default)
            effect.SetParent(canvas, keepPlace: false);
        if (isLocalPosition)
            effect.Position = position;
        else
            effect.WorldPosition = position;
        return effect;
    }

    /// <summary>
    /// Emits particles at a position on the screen. If <paramref name="face"/> is given, this emitter's particles have
    /// that picture from now on.
    /// </summary>
    public void Emit(EffectId id, int n, Vector2 p, Picture? face = null)
    {
        if (!dict_emitters.TryGetValue(id, out var emitter))
            return;
        emitter.Object.WorldPosition = p;
        if (face is not null)
            emitter.Faces = [face];
        emitter.Emit(n);
    }
}
