namespace Kettlorum.Engine;

/// <summary>A static value that lasts for one game. The next game in the same process gets a new one.</summary>
public sealed class PerGame<T>(Func<T> first)
{
    long game = -1;

    public T Value
    {
        get
        {
            if (game != Loop.SessionNumber)
                Value = first();
            return field;
        }
        set
        {
            game = Loop.SessionNumber;
            field = value;
        }
    } = default!;
}
