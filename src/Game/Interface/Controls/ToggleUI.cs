namespace Kettlorum.Game.Interface;

/// <summary>Looks one way when on and another when off, and takes others along.</summary>
public abstract class ToggleUI : Component
{
    /// <summary>Takes its look as soon as it is there. Otherwise it keeps the one it was made with until somebody turns it.</summary>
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

/// <summary>One object or the other.</summary>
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

/// <summary>One picture or the other, on objects that stay.</summary>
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

/// <summary>One colour around the letters or the other. Their shadow has the same.</summary>
public sealed class OutlineToggleUI(Label line, Color On, Color Off) : ToggleUI
{
    protected override void SetOn() => line.Edge = On;

    protected override void SetOff() => line.Edge = Off;
}

/// <summary>A toggle that is one object with one picture or the other.</summary>
public sealed class SpriteToggleUI(Sprite image, Picture On, Picture Off) : ToggleUI
{
    protected override void SetOn() => image.Picture = On;

    protected override void SetOff() => image.Picture = Off;
}
