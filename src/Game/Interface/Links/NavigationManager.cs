namespace Kettlorum.Game;

/// <summary>Leads out of the game: to its page in the shop, to the terms. So far there is nowhere to go.</summary>
public sealed class NavigationManager : OnePerGame<NavigationManager>
{
    public bool CanRateApp => false;

    /// <summary>There is another game of ours to show.</summary>
    public bool CanTryApp => false;

    /// <summary>Where the player can rate the game, or find a newer one.</summary>
    public void RateApp() { }
}
