namespace Kettlorum.Game.Interface;

/// <summary>Something with two looks, on and off. Its <see cref="children"/> switch together with it.</summary>
public abstract class ToggleUI : Component
{
    /// <summary>
    /// If true, the look for <see cref="active"/> is applied at the start. Otherwise, the original look stays until
    /// <see cref="Set"/> is called.
    /// </summary>
    public bool forceOnStart = true;

    public bool active = true;
    public List<ToggleUI> children = [];

    protected override void Started()
    {
        if (forceOnStart)
            Set(active);
    }

    public void Set(bool active)
    {
        this.active = active;
        if (active)
            SetOn();
        else
            SetOff();
        children.ForEach(child => child.Set(active));
    }

    protected abstract void SetOn();
    protected abstract void SetOff();
}

/// <summary>Switches between two objects.</summary>
public sealed class GameObjectToggleUI(SceneObject On, SceneObject Off) : ToggleUI
{
    protected override void SetOn()
    {
        On.Active = true;
        Off.Active = false;
    }

    protected override void SetOff()
    {
        On.Active = false;
        Off.Active = true;
    }
}

/// <summary>Switches between two sprites, while their objects stay active.</summary>
public sealed class ImageToggleUI(Sprite On, Sprite Off) : ToggleUI
{
    protected override void SetOn()
    {
        On.IsOn = true;
        Off.IsOn = false;
    }

    protected override void SetOff()
    {
        On.IsOn = false;
        Off.IsOn = true;
    }
}

/// <summary>Switches between two colours for a text's outline and shadow.</summary>
public sealed class OutlineToggleUI(Label line, Color On, Color Off) : ToggleUI
{
    protected override void SetOn() => line.OutlineColour = On;

    protected override void SetOff() => line.OutlineColour = Off;
}

/// <summary>Switches between two pictures for one sprite.</summary>
public sealed class SpriteToggleUI(Sprite image, Picture On, Picture Off) : ToggleUI
{
    protected override void SetOn() => image.Picture = On;

    protected override void SetOff() => image.Picture = Off;
}
