namespace Kettlorum.Game;

/// <summary>An event in which points are gathered all over the game. It is never on, but points that are won are kept for the day when it is.</summary>
public sealed class HarvestEventManager : OnePerGame<HarvestEventManager>
{
    /// <param name="fab_prize">Their picture.</param>
    /// <param name="value">How many points.</param>
    public sealed record EventPrizeDTO(Template fab_prize, int value);

    /// <summary>One such event, by the name that the saves know.</summary>
    public sealed class HarvestEventDTO(GlobalEventManager.GlobalEventId event_id)
    {
        readonly Saved<int> harvest = new($"{event_id}_current", 0);

        /// <summary>Points that the player has.</summary>
        public int current_harvest => harvest.Value;

        public void Harvest(int q)
        {
            harvest.Value += q;
            SaveManager.instance.Save(saveCloud: false, "harvest");
        }
    }

    readonly HarvestEventDTO current = new(GlobalEventManager.GlobalEventId.VAL2023);

    public HarvestEventDTO GetHarvestEvent() => current;

    /// <summary>Hands out points while the event is on.</summary>
    public void Harvest(int amount, Vector2? at, float delay, bool canMulti, string tag, bool isPay) { }
}
