namespace Kettlorum.Game.World;

/// <summary>How a thing on the floor answers the pointer: it comes a little nearer when it is pointed at, and gives way at once when it is pressed.</summary>
/// <param name="touch">What moves.</param>
sealed class PokeAnswer(SceneObject touch) : Component
{
    bool isPressed;

    /// <summary>What cannot be used does not answer.</summary>
    bool IsUsable => Object.Get<ObjectPoke>() is not { IsPokeable: false };

    protected override void Created()
    {
        foreach (var area in Object.All<Collider>())
            Follow(area);
    }

    /// <summary>Lets it answer here, too.</summary>
    internal void Follow(Collider area)
    {
        area.Entered += Notice;
        area.Left += Rest;
        area.Pressed += GiveWay;
    }

    /// <summary>What means the same for a while, as a guest does below his bubble.</summary>
    internal Collider? Also
    {
        get;
        set
        {
            if (field is not null)
                Leave(field);
            field = value;
            if (value is not null)
                Follow(value);
        }
    }

    void Leave(Collider area)
    {
        area.Entered -= Notice;
        area.Left -= Rest;
        area.Pressed -= GiveWay;
    }

    void Notice()
    {
        if (IsUsable)
            touch.Notice();
    }

    void Rest() => touch.LetGo();

    void GiveWay()
    {
        if (!IsUsable)
            return;
        Sound.Play("tap-item");
        isPressed = true;
    }

    /// <summary>After <see cref="InputRayCaster"/> has looked: else the edge is gone from under the finger, and the tap goes to what stands behind.</summary>
    protected override void Step()
    {
        if (!isPressed)
            return;
        isPressed = false;
        touch.Bump();
    }
}
