namespace Kettlorum.Game.Unused;

/// <summary>The shadow of a piece of scenery. The level keeps the pictures of all shadows; this one knows the name of its own.</summary>
public sealed class ScenaryShadow : Component
{
    public string sp_name = "";

    protected override void Started()
    {
        var sprite = Object.Need<Sprite>();
        var shadow = MachineManager.instance.GetScenaryShadow(sp_name);
        sprite.IsOn = shadow is not null;
        if (shadow is not null)
            sprite.Picture = shadow;
    }

    /// <summary>For the level's builder: keeps the name of what it shows, and lets the picture go.</summary>
    public void SetName()
    {
        var sprite = Object.Need<Sprite>();
        sp_name = sprite.Picture.Name;
        sprite.IsOn = false;
    }
}
