namespace Kettlorum.Game.Interface;

/// <summary>Pieces that only show something and can't be pressed.</summary>
public partial class Box
{
    /// <summary>
    /// A pill-shaped sign with an amount that the player has. Use <see cref="Get"/> to get its <see cref="Counter"/>.
    /// </summary>
    public Box Pill(string icon, double amount, string format = "{0:N0}", float width = 142)
    {
        const float Height = 44;
        var pill = Add(icon, width, Height);
        var face = pill.Nine("currency", width, Height).Object;
        face.Picture(icon, 46, 6 - width / 2, 1);
        var label = face.Display("", 20, 9, 2).Fit(width - 44);
        label.Object.Add(new Counter { Value = amount, Format = format });
        return this;
    }

    /// <summary>
    /// The time left, beside a clock. The sign is red if <paramref name="isLow"/>. Use <see cref="Get"/> to get its
    /// <see cref="TimeSign"/>.
    /// </summary>
    public Box TimeLeft(string text, bool isLow = false, float width = 120)
    {
        Add("time", width, 44).Add(new TimeSign(latest, width)).Show(text, isLow);
        return this;
    }

    /// <summary>A sign with the name of a place or a thing.</summary>
    public Box Plate(Words text)
    {
        var plate = Add(text.Name, 0, 40);
        var face = plate.Nine("plate", 0, 40).Object;
        plate.Size = face.Size = new(Math.Max(96, MathF.Ceiling(plate.Read(text, 18, y: 3).PreferredSize.X) + 32), 40);
        return this;
    }

    /// <summary>A sign that says what unlocks a place, such as a number of stars.</summary>
    public Box LockedPlate(string icon, Words text)
    {
        var plate = Add(text.Name, 120, 40);
        plate.Nine("plate-locked", 120, 40);
        var line = plate.Line(6);
        line.Y = 1;
        line.Picture(icon, 28);
        line.Display(text, 20);
        return this;
    }

    /// <summary>
    /// A line of a bill: an icon, a description and an amount. Slightly indented, like the total in the <see
    /// cref="Well"/> below the bill.
    /// </summary>
    public Box Item(string icon, Words text, Words value) =>
        Row(row => row.Gap(0).Picture(icon).Text(text, 21).Spring().Text(value, 23).Gap(0), height: 30);

    /// <summary>A progress bar. Use <see cref="Get"/> to get its <see cref="Bar"/>.</summary>
    public Box Bar(float share, BarKind kind = BarKind.Butter, float width = 200, float height = 30)
    {
        Add("bar", width, height).Add(new Bar(latest, kind, width, height)).Share = share;
        return this;
    }

    /// <summary>A level, shown as a row of stars. Use <see cref="Get"/> to get its <see cref="StarRow"/>.</summary>
    public Box Stars(int count, int most = 3, float size = 32)
    {
        Add("stars", most * size, size).Add(new StarRow(latest, most, size)).Count = count;
        return this;
    }

    /// <summary>The three stars of a day in a small arc, of which <paramref name="count"/> are won.</summary>
    public Box DayStars(int count) => Added(container.Picture($"{Pieces.Kit}star-bar-{count}", 116));

    public Box Spinner()
    {
        Added(container.Picture(Pieces.Kit + "spinner", 76));
        latest.Add(new AnimateOnStart(InterfaceAnimations.Spin));
        return this;
    }

    /// <summary>How long an offer or an event will last, beside a clock.</summary>
    public Box Countdown(Words text, float width = 140)
    {
        var sign = Add("countdown", width, 40);
        sign.Nine("timer", width, 40);
        sign.Picture("clock", 40, 5 - width / 2, 1);
        sign.Read(text, 18, 16, 1).Fit(width - 48);
        return this;
    }
}
