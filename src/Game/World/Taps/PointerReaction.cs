namespace Kettlorum.Game.World;

/// <summary>
/// Makes an object on the floor react to the pointer: it grows slightly when the pointer is over it, and bounces when
/// it's pressed.
/// </summary>
/// <param name="visual">The child object that grows and bounces.</param>
sealed class PointerReaction(SceneObject visual) : Component
{
    bool isPressed;

    /// <summary>False while the object can't be used. In that case, it doesn't react to the pointer.</summary>
    bool IsUsable => Object.Get<ObjectPoke>() is not { IsPokeable: false };

    protected override void Created()
    {
        foreach (var area in Object.All<Collider>())
            AddArea(area);
    }

    /// <summary>Makes the object also react while the pointer is over this collider.</summary>
    internal void AddArea(Collider area)
    {
        area.PointerEntered += OnPointerEntered;
        area.PointerLeft += OnPointerLeft;
        area.Pressed += OnPressed;
    }

    /// <summary>
    /// An additional collider that makes the object react to the pointer, or null. For example, an order bubble also
    /// reacts while the pointer is over its guest.
    /// </summary>
    internal Collider? ExtraArea
    {
        get;
        set
        {
            if (field is not null)
                RemoveArea(field);
            field = value;
            if (value is not null)
                AddArea(value);
        }
    }

    void RemoveArea(Collider area)
    {
        area.PointerEntered -= OnPointerEntered;
        area.PointerLeft -= OnPointerLeft;
        area.Pressed -= OnPressed;
    }

    void OnPointerEntered()
    {
        if (IsUsable)
            visual.ScaleForHover();
    }

    void OnPointerLeft() => visual.ScaleToNormal();

    void OnPressed()
    {
        if (!IsUsable)
            return;
        Sound.Play("tap-item");
        isPressed = true;
    }

    /// <summary>
    /// Starts the animation of a pressed object only after <see cref="InputRayCaster"/> has handled the tap. If the
    /// object moved before that, its edge might no longer be under the pointer, and the tap would hit what lies behind.
    /// </summary>
    protected override void Step()
    {
        if (!isPressed)
            return;
        isPressed = false;
        visual.Bump();
    }
}
