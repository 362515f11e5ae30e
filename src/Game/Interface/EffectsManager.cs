namespace Kettlorum.Game;

/// <summary>Short effects by their ids. So far there are none.</summary>
public sealed partial class EffectsManager : OnePerGame<EffectsManager>
{
    /// <summary>An effect that shows something, such as an amount.</summary>
    public interface IGameEffect
    {
        void Init(Parameters param);
    }

    /// <summary>Null where there is no such effect.</summary>
    public SceneObject? AddEffect(EffectId id, Vector2 position, SceneObject? parent = null) => null;

    /// <inheritdoc cref="AddEffect"/>
    public SceneObject? AddEffectWithParameters(EffectId id, Parameters param, Vector2 position, bool isLocalPosition = false, SceneObject? parent = null) => null;
}
