using System.Globalization;
using System.Text;

namespace Kettlorum.Engine;

/// <summary>A number on the label beside it, which can run to its next value. Running makes no garbage.</summary>
public sealed class Counter : Component
{
    CompositeFormat format = CompositeFormat.Parse("{0:N0}");
    double shown;

    /// <summary>How it is written: "{0:N0}" gives 2,480, "+{0}" gives +45.</summary>
    public string Format
    {
        set
        {
            format = CompositeFormat.Parse(value);
            Write();
        }
    }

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
        var (from, share) = (shown, 0f);
        return Tweens.To(this, () => share, now => Show(now >= 1 ? value : Math.Round(from + (value - from) * (share = now))), 1, seconds);
    }

    protected internal override void Created() => Write();

    void Show(double value)
    {
        if (shown == value) return;
        shown = value;
        Write();
    }

    void Write()
    {
        if (Get<Label>() is not { } label) return;
        Span<char> text = stackalloc char[64];
        if (text.TryWrite(CultureInfo.InvariantCulture, format, out var length, shown)) label.Write(text[..length]);
    }
}
