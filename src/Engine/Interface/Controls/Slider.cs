namespace Kettlorum.Engine;

/// <summary>Lets the player set a value in a range, by pressing or dragging along the object's width.</summary>
public sealed class Slider : Control
{
    float value;

    /// <summary>Raised when the value has changed, whether by the player or by the game.</summary>
    public event Action<float>? Changed;

    public float Minimum
    {
        get;
        set
        {
            field = value;
            Value = this.value;
        }
    }
    public float Maximum
    {
        get;
        set
        {
            field = value;
            Value = this.value;
        }
    } = 1;

    /// <summary>The step between two possible values. 0 allows any value.</summary>
    public float Increment { get; set; }

    public float Value
    {
        get => value;
        set
        {
            if (Increment > 0)
                value = Minimum + MathF.Round((value - Minimum) / Increment) * Increment;
            value = Math.Clamp(value, Minimum, Math.Max(Minimum, Maximum));
            if (value == this.value)
                return;
            this.value = value;
            Changed.Raise(value);
        }
    }

    /// <summary>The value as a fraction of the range, from 0 to 1. Used to place a knob or to fill a bar.</summary>
    public float Share => Maximum > Minimum ? (Value - Minimum) / (Maximum - Minimum) : 0;

    public Slider()
    {
        Pressed += MoveToPointer;
        Dragged += MoveToPointer;
    }

    void MoveToPointer() =>
        Value = Minimum + (Maximum - Minimum) * (Object.ToLocal(Pointer.Position).X - Object.Corner.X) / Object.Size.X;
}
