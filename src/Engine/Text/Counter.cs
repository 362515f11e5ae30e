using System.Globalization;

namespace Kettlorum.Engine;

/// <summary>
/// Shows a number on the label of the same object. It can count up or down to another value without allocating memory.
/// </summary>
public sealed class Counter : Component
{
    double shown;

    /// <summary>
    /// The number format with which the label was last written. If the player has chosen another language since, the
    /// number has to be written again, even if its value is the same.
    /// </summary>
    NumberFormatInfo? language;

    /// <summary>The format string for the number: "{0:N0}" gives 2,480, and "+{0}" gives +45.</summary>
    public string Format
    {
        get;
        set
        {
            field = value;
            Write();
        }
    } = "{0:N0}";

    /// <summary>The number that is shown at the moment. Setting it stops any counting.</summary>
    public double Value
    {
        get => shown;
        set
        {
            Tweens.Kill(this);
            Show(value);
        }
    }

    /// <summary>
    /// Counts from the current number to another in whole numbers. The counting starts quickly and slows down.
    /// </summary>
    public Tween RunTo(double value, float seconds)
    {
        Tweens.Kill(this);
        var from = shown;
        var progress = 0f;
        return Tweens.To(
            this,
            () => progress,
            newProgress =>
                Show(newProgress >= 1 ? value : Math.Round(from + (value - from) * (progress = newProgress))),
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
            label.SetText(text[..length]);
    }

    /// <summary>Does the same as string.Format, but without boxing the number.</summary>
    bool TryFormat(Span<char> text, out int length)
    {
        var format = Format.AsSpan();
        var open = format.IndexOf('{');
        var close = format.IndexOf('}');
        var before = format[..open];
        var after = format[(close + 1)..];
        var numberFormat = format[(open + 2)..close].TrimStart(':');
        length = 0;
        if (!before.TryCopyTo(text) || !shown.TryFormat(text[open..], out var digits, numberFormat, Numbers.Language))
            return false;
        length = open + digits + after.Length;
        return after.TryCopyTo(text[(open + digits)..]);
    }
}
