namespace Kettlorum.Engine;

/// <summary>A value between two ends, set by pressing or dragging along the object's width.</summary>
public sealed class Slider : Control
{
    float value;

    /// <summary>Tells of every change, by the player or by the game.</summary>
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

    /// <summary>Values come in steps of this; 0: any will do.</summary>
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

    /// <summary>How far along the value is, from 0 to 1: where a knob stands and how far a bar is filled.</summary>
    public float Share => Most > Least ? (Value - Least) / (Most - Least) : 0;

    public Slider()
    {
        Pressed += Follow;
        Dragged += Follow;
    }

    void Follow() =>
        Value = Least + (Most - Least) * (Object.ToLocal(Pointer.Position).X - Object.Corner.X) / Object.Size.X;
}
