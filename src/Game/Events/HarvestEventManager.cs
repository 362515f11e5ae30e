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
        string SaveIdCurrent => $"{event_id}_current";

        /// <summary>Points that the player has.</summary>
        public int current_harvest { get; private set; }

        public void Harvest(int q)
        {
            SaveManager.instance.SetData(SaveIdCurrent, current_harvest += q);
            SaveManager.instance.Save(saveCloud: false, "harvest");
        }

        internal void OnLoadingData() => SaveManager.instance.RegisterData(SaveIdCurrent, 0);
        internal void OnLoadData() => current_harvest = SaveManager.instance.GetDataInt(SaveIdCurrent);
    }

    readonly HarvestEventDTO current = new(GlobalEventManager.GlobalEventId.VAL2023);

    protected override void Started() => SaveManager.instance.Follow(current.OnLoadingData, current.OnLoadData, priority: 1);

    public HarvestEventDTO GetHarvestEvent() => current;

    /// <summary>Hands out points while the event is on.</summary>
    public void Harvest(int amount, Vector2? at, float delay, bool canMulti, string tag, bool isPay) { }
}
