namespace Kettlorum.Game.Interface;

public partial class Box
{
    /// <summary>What is read, dark on a pale ground. It wraps at the box's width.</summary>
    public Box Text(Words text, float size = 20)
    {
        var label = home.Read(text, size);
        label.MostWidth = width;
        label.Wraps = width > 0;
        return Added(label.Object);
    }

    /// <summary>Display text: numbers, and words on a coloured ground. Butter for what was won.</summary>
    public Box Display(Words text, float size = 25, bool isGain = false)
    {
        var label = home.Display(text, size);
        if (isGain)
            label.Tint = Palette.Butter;
        return Added(label.Object);
    }

    /// <summary>A title that dances.</summary>
    public Box Title(Words text, float size = 38)
    {
        var label = home.Display(text, size);
        label.Dances = true;
        return Added(label.Object);
    }

    /// <summary>A number that can run to its next value: keep its <see cref="Counter"/>.</summary>
    public Box Count(double value, float size = 25)
    {
        Display("", size);
        latest.Add(new Counter { Value = value });
        return this;
    }

    /// <summary>An icon by its name, or any drawing by its path below content/art.</summary>
    public Box Picture(string art, float size = 34) => Added(home.Picture(art, size));
}
