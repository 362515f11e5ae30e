namespace Kettlorum.Game.Interface;

/// <summary>Short effects by their ids: hits, puffs of smoke, amounts that rise, money that is spent.</summary>
public sealed class EffectsManager : EffectRegistry<EffectsManager>
{
    /// <summary>An effect that shows something, such as an amount.</summary>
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

    /// <param name="fab_effect">What it is.</param>
    /// <param name="position">On the screen, or seen from its parent.</param>
    /// <param name="isLocalPosition">Seen from its parent.</param>
    /// <param name="parent">Null for one that belongs to nothing.</param>
    public SceneObject CreateEffect(
        Template fab_effect,
        Vector2 position,
        bool isLocalPosition,
        SceneObject? parent = null
    ) => Create(fab_effect, position, isLocalPosition, parent);
}
