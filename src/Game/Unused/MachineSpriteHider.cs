namespace Kettlorum.Game.Unused;

/// <summary>On a model that stands in several places: hides what would be in the way there.</summary>
public sealed class MachineSpriteHider : Component
{
    /// <param name="name">Of the place.</param>
    /// <param name="sprites_to_hide">Parts of the model.</param>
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
