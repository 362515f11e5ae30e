namespace Kettlorum.Engine;

/// <summary>Lets the player set a value from 0 to 1, by pressing or dragging along the object's width.</summary>
public sealed class Slider : Control
{
    /// <summary>Raised when the value has changed, whether by the player or by the game.</summary>
    public event Action<float>? Changed;

    public float Value
    {
        get;
        set
        {
            value = Math.Clamp(value, 0, 1);
            if (value == field)
                return;
            field = value;
            Changed.Raise(value);
        }
    }

    public Slider()
    {
        Pressed += MoveToPointer;
        Dragged += MoveToPointer;
    }

    void MoveToPointer() => Value = (Object.ToLocal(Pointer.Position).X - Object.Corner.X) / Object.Size.X;
}
