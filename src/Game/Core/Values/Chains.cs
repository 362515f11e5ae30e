namespace Kettlorum.Game.Core;

/// <summary>
/// A list that is written as a comma-separated string, such as "1,2,3". If there is no value at an index, the default
/// that the caller passes in is returned.
/// </summary>
public abstract class Chain<T>
{
    readonly T[] l;

    private protected Chain(IEnumerable<T> values) => l = [.. values];

    private protected delegate bool Parse(string text, out T value);

    /// <summary>Parses the values. Any that can't be parsed is left out, so those after it move up.</summary>
    private protected static IEnumerable<T> Read(string? chain, Parse parse)
    {
        foreach (var element in Pieces(chain))
            if (parse(element, out var value))
                yield return value;
    }

    private protected static string[] Pieces(string? chain) => string.IsNullOrEmpty(chain) ? [] : chain.Split(',');

    public int Count => l.Length;

    public T GetValue(int i, T def) => i >= 0 && i < l.Length ? l[i] : def;

    public bool Contains(T value) => l.Contains(value);
}

public sealed class ChainInt(string? chain) : Chain<int>(Read(chain, NumberUtils.Parse));

public sealed class ChainFloat(string? chain) : Chain<float>(Read(chain, NumberUtils.Parse));

/// <summary>Keeps every part as it is, including spaces and empty parts.</summary>
public sealed class ChainString(string? chain) : Chain<string>(Pieces(chain));
