namespace Kettlorum.Game;

/// <summary>An event with tokens, pranks and a wheel. It is never on.</summary>
public sealed partial class TokenEventManager : OnePerGame<TokenEventManager>
{
    public bool IsAvailable() => false;
}
