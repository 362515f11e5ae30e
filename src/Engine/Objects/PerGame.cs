namespace Kettlorum.Engine;

/// <summary>
/// Something static that ends with the game all the same: the next game in this process finds it as the first one did.
/// </summary>
public sealed class PerGame<T>(Func<T> first)
{
    long game = -1;

    public T Value
    {
        get
        {
            if (game != Loop.Game)
                Value = first();
            return field;
        }
        set => (game, field) = (Loop.Game, value);
    } = default!;
}
