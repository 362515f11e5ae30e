namespace Kettlorum.Game;

/// <summary>An event with tokens, pranks and a wheel. It is never on.</summary>
public sealed class TokenEventManager : OnePerGame<TokenEventManager>
{
    /// <param name="fab_prize">The card that shows it.</param>
    /// <param name="value">How many tokens.</param>
    public sealed record EventPrizeDTO(Template fab_prize, float value);

    /// <summary>Its tokens can be spent in a tab of the shop.</summary>
    public static bool HAS_SHOP => false;

    public bool IsAvailable() => false;

    /// <summary>Hands out tokens while the event is on.</summary>
    public void Emit(int count, Vector2 start, string tag) { }
}
