namespace Kettlorum.Game.Foodtruck;

/// <summary>What is saved about the tour that the player has joined.</summary>
public sealed class FTREvent
{
    public sealed class FTREventDTO
    {
        /// <summary>
        /// The number of the race that the player has joined. 0 if that race is over, or -1 if they have never joined
        /// one.
        /// </summary>
        public int current_season = -1;
        public string current_season_id = "";

        /// <summary>True once the player has visited the current road.</summary>
        public bool was_Check;

        /// <summary>The rows of gifts that the player has opened during this race.</summary>
        public List<string> unlockedTracks = [];

        public string tournament_id = "";
    }

    readonly Saved<FTREventDTO> saved = new("$$FoodtruckSaveData$$", new());

    internal string SaveId => saved.Id;

    public FTREventDTO eventDTO => saved.Value;

    public bool isCheck => eventDTO.was_Check;

    static FTR_SaveSystem.FTRPrizeDTO Season => FTR_SaveSystem.instance.LoadedPrize;

    public void UnlockTrack(string trackId)
    {
        if (!IsTrackUnlocked(trackId))
            saved.Change(tour => tour.unlockedTracks.Add(trackId));
    }

    public bool IsTrackUnlocked(string trackId) => eventDTO.unlockedTracks.Contains(trackId);

    internal void Begin() => saved.Value = new();

    public void CompleteCurrentRoadEvent() => saved.Change(static tour => tour.was_Check = false);

    /// <summary>Clears everything except the tour's ID.</summary>
    public void CompleteWeekEvent() =>
        saved.Value = new() { current_season = 0, tournament_id = eventDTO.tournament_id };

    /// <summary>
    /// Returns true if the player hasn't joined the current race yet, even if they have joined an earlier one.
    /// </summary>
    public bool IsNewSeason() =>
        Season.current_season != eventDTO.current_season || Season.current_season_id != eventDTO.current_season_id;

    public void StartEvent(string tournament_id) =>
        saved.Change(tour =>
        {
            tour.was_Check = true;
            tour.current_season = Season.current_season;
            tour.current_season_id = Season.current_season_id;
            tour.tournament_id = tournament_id;
        });
}
