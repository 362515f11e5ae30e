namespace Kettlorum.Game.Interface;

/// <summary>Short effects: hits, puffs of smoke, amounts that float upwards, money that's spent.</summary>
public sealed class EffectsManager : EffectRegistry<EffectsManager>
{
    /// <summary>An effect that needs parameters, such as the amount to show.</summary>
    public interface IGameEffect
    {
        void Init(Parameters param);
    }

    /// <inheritdoc cref="EffectRegistry{T}.AddEffect"/>
    public SceneObject? AddEffectWithParameters(
        EffectId id,
        Parameters param,
        Vector2 position,
        bool isLocalPosition = false,
        SceneObject? parent = null
    ) => Add(id, param, position, isLocalPosition, parent);

    /// <param name="position">Where the effect appears, on the screen or relative to its parent.</param>
    /// <param name="isLocalPosition">If true, <paramref name="position"/> is relative to the parent.</param>
    /// <param name="parent">Null for an effect that belongs to no other object.</param>
    public SceneObject CreateEffect(
        Template fab_effect,
        Vector2 position,
        bool isLocalPosition,
        SceneObject? parent = null
    ) => Create(fab_effect, position, isLocalPosition, parent);
}
