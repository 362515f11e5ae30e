namespace Kettlorum.Game.Core;

/// <summary>A range from which random numbers are drawn, both ends included.</summary>
public sealed class RangedFloat(float min, float max)
{
    public float min = min;
    public float max = max;

    public RangedFloat()
        : this(0, 1) { }

    public float GetRandomValue(Random? rng = null) => (rng ?? Chance.Shared).NextFloat(min, max);

    public void Validate() => max = Math.Max(min, max);

    public void Init()
    {
        min = 0;
        max = 1;
    }

    public override string ToString() =>
        $"[Class: {nameof(RangedFloat)}, Min: {Numbers.Text(min)}, Max: {Numbers.Text(max)}]";
}

/// <summary>A range from which random integers are drawn.</summary>
public sealed class RangedInt(int min, int max)
{
    public int min = min;
    public int max = max;

    public RangedInt()
        : this(0, 1) { }

    /// <summary>Draws a value below <see cref="max"/>. If both ends are equal, returns that value.</summary>
    public int GetRandomValue(Random? rng = null) => (rng ?? Chance.Shared).Next(min, max);

    public int GetRandomValueInclusive(Random? rng = null) => (rng ?? Chance.Shared).Next(min, max + 1);

    public void Validate() => max = Math.Max(min, max);

    public void Init()
    {
        min = 0;
        max = 1;
    }

    public override string ToString() => $"[Class: {nameof(RangedInt)}, Min: {min}, Max: {max}]";
}

/// <summary>A range, and the last value that was drawn from it.</summary>
public sealed class RangeFloat
{
    public float min;
    public float max;

    public float value { get; private set; }

    public void RegenValue() => value = Chance.Shared.NextFloat(min, max);
}

/// <summary>A range of whole numbers, both ends included, and the last value that was drawn from it.</summary>
public sealed class RangeInt
{
    public int min;
    public int max;

    public int value { get; set; }

    public void RegenValue() => value = Chance.Shared.Next(min, max + 1);
}
