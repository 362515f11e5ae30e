namespace Kettlorum.Game.Unused;

/// <summary>
/// The shadow of a piece of scenery. The images of all shadows belong to the level, so this component only stores the
/// name of its own.
/// </summary>
public sealed class ScenaryShadow : Component
{
    public string sp_name = "";

    protected override void Started()
    {
        var sprite = Object.GetRequired<Sprite>();
        var shadow = MachineManager.instance.GetScenaryShadow(sp_name);
        sprite.IsOn = shadow is not null;
        if (shadow is not null)
            sprite.Picture = shadow;
    }

    /// <summary>Stores the name of the current image and hides the sprite. Called by the level's designer.</summary>
    public void SetName()
    {
        var sprite = Object.GetRequired<Sprite>();
        sp_name = sprite.Picture.Name;
        sprite.IsOn = false;
    }
}
