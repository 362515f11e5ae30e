namespace Kettlorum.Game;

/// <summary>An event in which points are gathered all over the game. It is never on.</summary>
public sealed class HarvestEventManager : OnePerGame<HarvestEventManager>
{
    /// <param name="fab_prize">The card that shows it.</param>
    /// <param name="value">How many points.</param>
    public sealed record EventPrizeDTO(Template fab_prize, int value);

    /// <summary>Hands out points while the event is on.</summary>
    public void Harvest(int amount, Vector2? at, float delay, bool canMulti, string tag, bool isPay) { }
}
