namespace Kettlorum.Game;

/// <summary>The great season that the whole game is dressed up for. So far there is none.</summary>
public sealed class GlobalEventManager : OnePerGame<GlobalEventManager>
{
    public enum GlobalEventId
    {
        AprilsFool, Halloween2021, Xmas2020, Valentine2021, Xmas2021, VAL2022, AF2022, Heritance2022, HW2022, XM2022, VAL2023, HW2023, XMAS2023, VAL2024,
        HW2024,
    }

    /// <summary>The season has introduced itself to this player.</summary>
    internal readonly Saved<int> welcome_visto = new("checked_Val2024", 0);

    EventDTO? current;

    /// <summary>Null while there is no season.</summary>
    public EventDTO? GetEvent() => current;

    /// <summary>Begins a season.</summary>
    public void SetEvent(EventDTO? season) => current = season;

    public sealed class EventDTO(GlobalEventId event_id, DateTime ends)
    {
        public GlobalEventId event_id { get; } = event_id;

        public bool IsAvailable() => Clock.Now <= ends;

        /// <summary>It introduces itself on the map.</summary>
        public bool HasWelcome { get; init; }

        /// <summary>The cafe that opens for it, if one does.</summary>
        public StageId MapStage { get; init; }

        /// <summary>Its tokens count twice at the moment.</summary>
        public bool IsMultiplierActive() => false;

        /// <summary>By the clock on the player's wall.</summary>
        public DateTime EventEnds() => ends;
    }
}
