namespace Kettlorum.Game.World;

/// <summary>
/// Makes an object on the floor react to the pointer. It grows slightly on hover, and bounces when it's pressed.
/// </summary>
/// <param name="touch">The part of the object that moves.</param>
sealed class PointerReaction(SceneObject touch) : Component
{
    bool isPressed;

    /// <summary>False if the object can't be used at the moment. It doesn't react to the pointer then.</summary>
    bool IsUsable => Object.Get<ObjectPoke>() is not { IsPokeable: false };

    protected override void Created()
    {
        foreach (var area in Object.All<Collider>())
            AddArea(area);
    }

    /// <summary>Makes the object react to the pointer over another collider, too.</summary>
    internal void AddArea(Collider area)
    {
        area.PointerEntered += Notice;
        area.PointerLeft += Rest;
        area.Pressed += OnPressed;
    }

    /// <summary>
    /// Another collider that temporarily belongs to the same object. For an order bubble, that's the guest below it.
    /// </summary>
    internal Collider? ExtraArea
    {
        get;
        set
        {
            if (field is not null)
                Leave(field);
            field = value;
            if (value is not null)
                AddArea(value);
        }
    }

    void Leave(Collider area)
    {
        area.PointerEntered -= Notice;
        area.PointerLeft -= Rest;
        area.Pressed -= OnPressed;
    }

    void Notice()
    {
        if (IsUsable)
            touch.ScaleForHover();
    }

    void Rest() => touch.ScaleToNormal();

    void OnPressed()
    {
        if (!IsUsable)
            return;
        Sound.Play("tap-item");
        isPressed = true;
    }

    /// <summary>
    /// Animates a pressed object only after <see cref="InputRayCaster"/> has handled the tap. Otherwise its edge might
    /// move away from under the pointer, and the tap would go to what's behind.
    /// </summary>
    protected override void Step()
    {
        if (!isPressed)
            return;
        isPressed = false;
        touch.Bump();
    }
}
