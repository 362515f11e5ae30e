using System.Globalization;

namespace Kettlorum.Engine;

/// <summary>A number on the label beside it, which can run to its next value. Running makes no garbage.</summary>
public sealed class Counter : Component
{
    double shown;

    /// <summary>How numbers were written when it was. A counter may have been there before the player has chosen his language.</summary>
    NumberFormatInfo? language;

    /// <summary>How it is written: "{0:N0}" gives 2,480, "+{0}" gives +45.</summary>
    public string Format
    {
        get;
        set
        {
            field = value;
            Write();
        }
    } = "{0:N0}";

    /// <summary>What the label shows now. Setting it stops a run.</summary>
    public double Value
    {
        get => shown;
        set
        {
            Tweens.Kill(this);
            Show(value);
        }
    }

    /// <summary>Runs from what is shown to another value, whole numbers all the way, quickly at first.</summary>
    public Tween RunTo(double value, float seconds)
    {
        Tweens.Kill(this);
        var from = shown;
        var share = 0f;
        return Tweens.To(
            this,
            () => share,
            now => Show(now >= 1 ? value : Math.Round(from + (value - from) * (share = now))),
            1,
            seconds
        );
    }

    protected internal override void Created() => Write();

    void Show(double value)
    {
        if (shown == value && language == Numbers.Language)
            return;
        shown = value;
        Write();
    }

    void Write()
    {
        language = Numbers.Language;
        if (Get<Label>() is not { } label)
            return;
        Span<char> text = stackalloc char[64];
        if (TryFormat(text, out var length))
            label.Write(text[..length]);
    }

    /// <summary>What string.Format does, without putting the number into an object.</summary>
    bool TryFormat(Span<char> text, out int length)
    {
        var format = Format.AsSpan();
        var open = format.IndexOf('{');
        var close = format.IndexOf('}');
        var before = format[..open];
        var after = format[(close + 1)..];
        var way = format[(open + 2)..close].TrimStart(':');
        length = 0;
        if (!before.TryCopyTo(text) || !shown.TryFormat(text[open..], out var digits, way, Numbers.Language))
            return false;
        length = open + digits + after.Length;
        return after.TryCopyTo(text[(open + digits)..]);
    }
}
