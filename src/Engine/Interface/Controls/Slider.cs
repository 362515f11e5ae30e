namespace Kettlorum.Engine;

/// <summary>Sets a value in a range, by pressing or dragging along the object's width.</summary>
public sealed class Slider : Control
{
    float value;

    /// <summary>Raised when the value has changed, whether by the player or by the game.</summary>
    public event Action<float>? Changed;

    public float Least
    {
        get;
        set
        {
            field = value;
            Value = this.value;
        }
    }
    public float Most
    {
        get;
        set
        {
            field = value;
            Value = this.value;
        }
    } = 1;

    /// <summary>The step between two possible values. 0 allows any value.</summary>
    public float Grain { get; set; }

    public float Value
    {
        get => value;
        set
        {
            if (Grain > 0)
                value = Least + MathF.Round((value - Least) / Grain) * Grain;
            value = Math.Clamp(value, Least, Math.Max(Least, Most));
            if (value == this.value)
                return;
            this.value = value;
            Changed.TellEach(value);
        }
    }

    /// <summary>The value as a fraction of the range, from 0 to 1. Used to place a knob or to fill a bar.</summary>
    public float Share => Most > Least ? (Value - Least) / (Most - Least) : 0;

    public Slider()
    {
        Pressed += Follow;
        Dragged += Follow;
    }

    void Follow() =>
        Value = Least + (Most - Least) * (Object.ToLocal(Pointer.Position).X - Object.Corner.X) / Object.Size.X;
}
