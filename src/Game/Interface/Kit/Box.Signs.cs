namespace Kettlorum.Game;

/// <summary>Pieces that tell and cannot be pressed, except for the pill that sells.</summary>
public partial class Box
{
    /// <summary>An amount the player has. With <paramref name="getMore"/> it has a plus, and all of it can be pressed. Keep its <see cref="Counter"/>.</summary>
    public Box Pill(string icon, double amount, Action? getMore = null, string format = "{0:N0}", float width = 142)
    {
        const float Height = 44;
        var pill = Add(icon, width, Height);
        var face = pill.Nine("currency", width, Height).Object;
        face.Picture(icon, 46, 6 - width / 2, 1);
        var room = getMore is null ? 0 : 30;
        var label = face.Display("", 20, getMore is null ? 9 : -2, 2);
        (label.MostWidth, label.Shrinks) = (width - 44 - room, true);
        label.Object.Add(new Counter { Value = amount, Format = format });
        if (getMore is null) return this;
        face.Picture(Pieces.Kit + "plus", 36, width / 2 - 17);
        var button = pill.Add<Button>();
        button.Clicked += getMore;
        button.Clicked += Pieces.Click;
        button.StateChanged += face.Answer;
        return this;
    }

    /// <summary>A clock that turns red for the last seconds. Keep its <see cref="TimeSign"/>.</summary>
    public Box TimeLeft(string text, bool isLow = false, float width = 120)
    {
        Add("time", width, 44).Add(new TimeSign(latest, width)).Show(text, isLow);
        return this;
    }

    public Box PriceTag(string icon, string price)
    {
        var tag = Add("price", 132, 52);
        tag.Nine("price-tag", 132, 52);
        tag.Picture(icon, 30, -14, 2);
        tag.Read(price, 21, 26, 3);
        return this;
    }

    /// <summary>Names a place or a thing.</summary>
    public Box Plate(string text)
    {
        var plate = Add(text, 0, 40);
        var face = plate.Nine("plate", 0, 40).Object;
        plate.Size = face.Size = new(Math.Max(96, MathF.Ceiling(plate.Read(text, 18, y: 3).PreferredSize.X) + 32), 40);
        return this;
    }

    /// <summary>What opens a place that is still closed.</summary>
    public Box LockedPlate(string icon, string text)
    {
        var plate = Add(text, 120, 40);
        plate.Nine("plate-locked", 120, 40);
        var line = plate.Line(6);
        line.Y = 1;
        line.Picture(icon, 28);
        line.Display(text, 20);
        return this;
    }

    /// <summary>One line of a bill: what it was for, and how much. It stands in a little, over a well with the sum.</summary>
    public Box Item(string icon, string text, string value) => Row(row => row.Gap(0).Picture(icon).Text(text, 21).Push().Text(value, 23).Gap(0), height: 30);

    /// <summary>How full something is. Keep its <see cref="Bar"/>.</summary>
    public Box Bar(float share, BarKind kind = BarKind.Butter, float width = 200, float height = 30)
    {
        Add("bar", width, height).Add(new Bar(latest, kind, width, height)).Share = share;
        return this;
    }

    /// <summary>A quality of a machine or a cook, and what the next level would add.</summary>
    public Box Stat(string icon, float now, float gain, float width = 148)
    {
        const float Icon = 28, Height = 24;
        var stat = Add(icon, Icon + 6 + width, Icon);
        stat.Picture(icon, Icon, (Icon - stat.Size.X) / 2);
        var place = stat.Child("bar");
        place.X = (Icon + 6) / 2;
        var bar = place.Add(new Bar(place, BarKind.Butter, width, Height, showsGain: true));
        (bar.Share, bar.Gain) = (now, gain);
        return this;
    }

    /// <summary>Levels reached of those there are. Keep its <see cref="StarRow"/>.</summary>
    public Box Stars(int count, int most = 3, float size = 32)
    {
        Add("stars", most * size, size).Add(new StarRow(latest, most, size)).Count = count;
        return this;
    }

    /// <summary>The three stars of a day in a small bow, under a day on the map.</summary>
    public Box DayStars(int count, float width = 116) => Added(home.Picture($"{Pieces.Kit}star-bar-{count}", width));

    /// <summary>Somebody should wait a moment.</summary>
    public Box Spinner(float size = 76)
    {
        Added(home.Picture(Pieces.Kit + "spinner", size));
        latest.Add(new Moving(Moves.Spin));
        return this;
    }

    /// <summary>How well something is liked: hearts or stars that fill from the left. Keep its <see cref="FilledSprite"/>.</summary>
    public Box Rating(float share, float width = 232) => Filled("rating-empty", "rating", share, width);

    /// <summary>Levels in a row, filled up to the one that was reached. Keep its <see cref="FilledSprite"/>.</summary>
    public Box Levels(float share, float width = 330) => Filled("level-bar", "level-bar-full", share, width);

    Box Filled(string empty, string full, float share, float width)
    {
        Added(home.Picture(Pieces.Kit + empty, width));
        var filled = latest.Child(full);
        filled.Size = latest.Size;
        filled.Add(new FilledSprite(Pieces.Kit + full) { Share = share });
        return this;
    }

    /// <summary>How long an offer or event still lasts.</summary>
    public Box Countdown(string text, float width = 140)
    {
        var sign = Add("countdown", width, 40);
        sign.Nine("countdown", width, 40);
        var label = sign.Display(text, 18, 16, 1);
        (label.MostWidth, label.Shrinks) = (width - 48, true);
        return this;
    }

    /// <summary>A portrait in its frame.</summary>
    public Box Avatar(string face, bool isChosen = false, float size = 96)
    {
        Added(home.Picture(Pieces.Kit + (isChosen ? "avatar-chosen" : "avatar"), size));
        latest.Picture(face, size * .56f);
        return this;
    }
}
