namespace Kettlorum.Game.Minigames;

/// <remarks>What a season hides in the machine: who turns it often enough is sure of the season's suit.</remarks>
public sealed partial class GachaManager
{
    public GachaGameEvent gacha_event { get; }

    public void PlayGacha(int plays) => gacha_event.PlayGacha(plays);

    /// <summary>All seasons of the machine, and the one that the player looks at.</summary>
    /// <param name="exclusiveEvents">In the order in which they are shown.</param>
    /// <param name="defaultEventId">The one to begin with.</param>
    public sealed partial class GachaGameEvent(
        IReadOnlyList<GachaGameEvent.GachaEventDTO> exclusiveEvents,
        GachaEvent defaultEventId
    )
    {
        /// <summary>The one that the player looks at.</summary>
        public GachaEvent gachaEvent { get; private set; }

        /// <summary>The season may still explain itself. It does so once in an evening.</summary>
        public bool canShowTooltip = true;

        internal void OnLoadData()
        {
            canShowTooltip = true;
            SelectEvent(defaultEventId);
        }

        public void SelectEvent(GachaEvent gachaEvent) => this.gachaEvent = gachaEvent;

        /// <summary>The first that is on, if any is.</summary>
        public void SelectAviableEvent()
        {
            if (GetActiveEvents() is [var first, ..])
                SelectEvent(first);
        }

        /// <summary>Those that are on, and whose suit is still to be won.</summary>
        public IReadOnlyList<GachaEvent> GetActiveEvents() =>
            [
                .. exclusiveEvents
                    .Where(static season => season.E_Event_IsAviable())
                    .Select(static season => season.event_id),
            ];

        public bool IsEventActive(GachaEvent gachaEvent) => GetEvent(gachaEvent)?.E_Event_IsAviable() == true;

        /// <summary>Null while the player looks at one that there is not.</summary>
        public GachaEventDTO? GetCurrentEvent() => GetEvent(gachaEvent);

        public GachaEventDTO? GetEvent(GachaEvent eventID) =>
            exclusiveEvents.FirstOrDefault(season => season.event_id == eventID);

        public int Current_Progress => GetCurrentEvent()?.Current_Progress ?? 0;
        public int Target_Progress => GetCurrentEvent()?.Target_Progress ?? 0;
        public string Outfit_CurrentEvent_id => GetCurrentEvent()?.Outfit_id ?? "";

        public string GetTitleLocalizationID() => GetCurrentEvent()?.title_localization_id ?? "";

        /// <summary>Turns count only while a season is on.</summary>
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

        /// <summary>The player has won its suit.</summary>
        public void CompleteProgressEvent() => GetCurrentEvent()?.CompleteProgressEvent();

        /// <summary>Seconds that it still lasts.</summary>
        public int Get_ETA_E_Event() => GetCurrentEvent()?.Get_ETA_E_Event() ?? 0;

        public int Get_ETA_E_Event(GachaEvent eventID) => GetEvent(eventID)?.Get_ETA_E_Event() ?? 0;

        public bool E_Event_IsAviable() => GetCurrentEvent()?.E_Event_IsAviable() == true;

        public bool E_Event_Time_IsAviable() => GetCurrentEvent()?.E_Event_Time_IsAviable() == true;
    }
}
