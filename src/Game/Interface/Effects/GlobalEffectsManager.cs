namespace Kettlorum.Game.Interface;

/// <summary>
/// The effects of seasons and events. Their positions are always on the screen, never relative to a parent.
/// </summary>
public sealed class GlobalEffectsManager : EffectRegistry<GlobalEffectsManager>
{
    public SceneObject? AddEffectWithParameters(
        EffectId id,
        Parameters param,
        Vector2 position,
        SceneObject? parent = null
    ) => Add(id, param, position, isLocalPosition: false, parent);

    public SceneObject CreateEffect(Template fab_effect, Vector2 position, SceneObject? parent = null) =>
        Create(fab_effect, position, isLocalPosition: false, parent);
}
