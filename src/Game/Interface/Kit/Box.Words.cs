namespace Kettlorum.Game.Interface;

public partial class Box
{
    /// <summary>Body text, dark on a light background. It wraps at the width of the box.</summary>
    public Box Text(Words text, float size = 20)
    {
        var label = container.Read(text, size);
        label.MaxWidth = width;
        label.Wraps = width > 0;
        return Added(label.Object);
    }

    /// <summary>
    /// Display text, for numbers and for words on a coloured background. If <paramref name="isGain"/>, it's yellow,
    /// because it shows something that the player has won.
    /// </summary>
    public Box Display(Words text, float size = 25, bool isGain = false)
    {
        var label = container.Display(text, size);
        if (isGain)
            label.Tint = Palette.Butter;
        return Added(label.Object);
    }

    /// <summary>A title whose letters lean alternately to the left and to the right.</summary>
    public Box Title(Words text, float size = 38)
    {
        var label = container.Display(text, size);
        label.Dances = true;
        return Added(label.Object);
    }

    /// <summary>
    /// A number that can count up or down to its next value. Use <see cref="Get"/> to get its <see cref="Counter"/>.
    /// </summary>
    public Box Count(double value, float size = 25)
    {
        Display("", size);
        latest.Add(new Counter { Value = value });
        return this;
    }

    /// <summary>A picture: an icon by its name, or any other by its path below content/art.</summary>
    public Box Picture(string art, float size = 34) => Added(container.Picture(art, size));
}
