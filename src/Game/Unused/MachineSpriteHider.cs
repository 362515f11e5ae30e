namespace Kettlorum.Game.Unused;

/// <summary>
/// Hides parts of a model that is used in several places, if they would get in the way in one of them.
/// </summary>
public sealed class MachineSpriteHider : Component
{
    /// <param name="name">The name that the object has in the place where some parts are in the way.</param>
    /// <param name="sprites_to_hide">The parts of the model to hide in that place.</param>
    public sealed record HiderDTO(string name, params SceneObject[] sprites_to_hide);

    public HiderDTO[] hides = [];

    protected override void Started()
    {
        foreach (var hide in hides)
            if (hide.name == Object.Name)
                foreach (var sprite in hide.sprites_to_hide)
                    sprite.Active = false;
    }
}
