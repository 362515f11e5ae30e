namespace Kettlorum.Game.Interface;

/// <summary>
/// Effects by their ids. Some are objects that come from a pool and see to their own end; others are emitters that stay, and burst wherever
/// they are told to.
/// </summary>
public abstract class EffectRegistry<T> : OnePerGame<T>
    where T : EffectRegistry<T>
{
    /// <param name="id">One template each.</param>
    /// <param name="fab_effect">Gives itself back when it is over.</param>
    public sealed record GameEffectDTO(EffectId id, Template fab_effect);

    /// <param name="id">One emitter each.</param>
    /// <param name="emitter">Sends nothing by itself.</param>
    public sealed record GameEmitterDTO(EffectId id, Particles emitter);

    readonly Dictionary<EffectId, Template> dict_effects = [];
    readonly Dictionary<EffectId, Particles> dict_emitters = [];

    public IReadOnlyList<GameEffectDTO> fab_effects = [];
    public IReadOnlyList<GameEmitterDTO> emitters = [];

    /// <summary>The object below which effects go that are part of the interface.</summary>
    public SceneObject? canvas;

    protected override void FirstCreated()
    {
        foreach (var effect in fab_effects)
            dict_effects.Add(effect.id, effect.fab_effect);
        foreach (var (id, emitter) in emitters)
            dict_emitters.Add(id, emitter);
    }

    /// <summary>Null where there is no such effect.</summary>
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
        var effect = Pool.Of(fab_effect).Take(parent ?? Object);
        // Only what belongs to the interface has a rectangle.
        if (parent is null && canvas is not null && effect.Size != default)
            effect.SetParent(canvas, keepPlace: false);
        if (isLocalPosition)
            effect.Position = position;
        else
            effect.WorldPosition = position;
        return effect;
    }

    /// <summary>Lets particles burst out at a point of the screen. With a face they look like that from now on.</summary>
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
