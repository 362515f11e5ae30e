namespace Kettlorum.Engine;

/// <summary>
/// A static value that is reset for each new game, because several games can run one after the other in the same
/// process.
/// </summary>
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
