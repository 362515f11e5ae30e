namespace Kettlorum.Game.Minigames;

/// <remarks>
/// This part handles the machine's seasons. After a certain number of turns, the player is guaranteed the season's
/// suit.
/// </remarks>
public sealed partial class GachaManager
{
    public GachaGameEvent gacha_event { get; }

    public void PlayGacha(int plays) => gacha_event.PlayGacha(plays);

    /// <summary>All seasons of the machine, and the one that's selected.</summary>
    /// <param name="exclusiveEvents">The seasons, in the order in which they're shown.</param>
    /// <param name="defaultEventId">The season that's selected first.</param>
    public sealed partial class GachaGameEvent(
        IReadOnlyList<GachaGameEvent.GachaEventDTO> exclusiveEvents,
        GachaEvent defaultEventId
    )
    {
        /// <summary>The selected season, which the player is looking at.</summary>
        public GachaEvent gachaEvent { get; private set; }

        /// <summary>True until the season's tooltip has opened by itself, which happens once per session.</summary>
        public bool canShowTooltip = true;

        internal void OnLoadData()
        {
            canShowTooltip = true;
            SelectEvent(defaultEventId);
        }

        public void SelectEvent(GachaEvent gachaEvent) => this.gachaEvent = gachaEvent;

        /// <summary>Selects the first season of <see cref="GetActiveEvents"/>, if there is any.</summary>
        public void SelectAviableEvent()
        {
            if (GetActiveEvents() is [var first, ..])
                SelectEvent(first);
        }

        /// <summary>
        /// Selects the first season that is running, if there is any, even if the player already has its suit.
        /// </summary>
        internal void SelectRunningEvent()
        {
            if (exclusiveEvents.FirstOrDefault(static season => season.E_Event_Time_IsAviable()) is { } running)
                SelectEvent(running.event_id);
        }

        /// <summary>The active seasons whose suit the player can still win.</summary>
        public IReadOnlyList<GachaEvent> GetActiveEvents() =>
            [
                .. exclusiveEvents
                    .Where(static season => season.E_Event_IsAviable())
                    .Select(static season => season.event_id),
            ];

        public bool IsEventActive(GachaEvent gachaEvent) => GetEvent(gachaEvent)?.E_Event_IsAviable() == true;

        /// <summary>The selected season, or null if it doesn't exist.</summary>
        public GachaEventDTO? GetCurrentEvent() => GetEvent(gachaEvent);

        public GachaEventDTO? GetEvent(GachaEvent eventID) =>
            exclusiveEvents.FirstOrDefault(season => season.event_id == eventID);

        public int Current_Progress => GetCurrentEvent()?.Current_Progress ?? 0;
        public int Target_Progress => GetCurrentEvent()?.Target_Progress ?? 0;
        public string Outfit_CurrentEvent_id => GetCurrentEvent()?.Outfit_id ?? "";

        public string GetTitleLocalizationID() => GetCurrentEvent()?.title_localization_id ?? "";

        /// <summary>Counts turns towards the selected season. Does nothing if no season is active.</summary>
        public void PlayGacha(int plays)
        {
            if (GetActiveEvents().Count > 0)
                GetCurrentEvent()?.PlayGacha(plays);
        }

        public void ResetProgres()
        {
            if (GetActiveEvents().Count > 0)
                GetCurrentEvent()?.ResetProgres();
        }

        /// <summary>Records that the player has won the selected season's suit.</summary>
        public void CompleteProgressEvent() => GetCurrentEvent()?.CompleteProgressEvent();

        /// <summary>Seconds until the selected season ends.</summary>
        public int Get_ETA_E_Event() => GetCurrentEvent()?.Get_ETA_E_Event() ?? 0;

        public int Get_ETA_E_Event(GachaEvent eventID) => GetEvent(eventID)?.Get_ETA_E_Event() ?? 0;

        public bool E_Event_IsAviable() => GetCurrentEvent()?.E_Event_IsAviable() == true;

        public bool E_Event_Time_IsAviable() => GetCurrentEvent()?.E_Event_Time_IsAviable() == true;
    }
}
