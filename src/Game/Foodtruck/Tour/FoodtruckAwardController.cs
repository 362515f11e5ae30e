namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// The gifts beside the road: the basic row below it and the golden row above it. Each day that the player wins makes
/// one gift in each row available.
/// </summary>
public sealed class FoodtruckAwardController : OnePerGame<FoodtruckAwardController>
{
    const int MaxGifts = 30;

    /// <summary>A row of gifts.</summary>
    public sealed class BattlePassRewardDTO
    {
        public string id = "";

        /// <summary>The number of gifts that the player has reached.</summary>
        public int lastRewardDay;

        /// <summary>The number of gifts that the player has claimed.</summary>
        public int lastClaimedDay;

        public bool isUnlocked;
        public List<RewardSlotDataDTO> rewards = [];

        public BattlePassRewardDTO Clone() =>
            new()
            {
                id = id,
                lastRewardDay = lastRewardDay,
                lastClaimedDay = lastClaimedDay,
                isUnlocked = isUnlocked,
                rewards = rewards.ConvertAll(static gift => gift.Clone()),
            };
    }

    readonly BattlePassRewardDTO[] battlePassRewards_backup = JsonHelper.Table<BattlePassRewardDTO[]>(
        "foodtruck/tracks.json"
    );

    /// <summary>
    /// The rows of gifts. Only the player's progress is read from the save, and the gifts themselves come from the
    /// table.
    /// </summary>
    readonly Saved<List<BattlePassRewardDTO>> battlePassRewards = new("battlePassRewards_saveID", []);

    internal string SaveId => battlePassRewards.Id;

    readonly List<BattlePassRewardDTO> tracks = [];

    protected override void InstanceCreated() => ResetTracks();

    void ResetTracks()
    {
        tracks.Clear();
        tracks.AddRange(battlePassRewards_backup.Select(static track => track.Clone()));
        foreach (var track in tracks)
            track.rewards.RemoveRange(
                Math.Min(MaxGifts, track.rewards.Count),
                Math.Max(0, track.rewards.Count - MaxGifts)
            );
    }

    internal void OnLoadData(bool isNewVersion)
    {
        ResetTracks();
        if (isNewVersion)
        {
            battlePassRewards.Value = [];
            return;
        }
        foreach (var stored in battlePassRewards.Value)
        {
            if (tracks.Find(track => track.id == stored.id) is not { } track)
                Tracking.Log($"There is no row of gifts '{stored.id}' any more.");
            else
            {
                track.lastRewardDay = stored.lastRewardDay;
                track.isUnlocked = stored.isUnlocked;
                track.lastClaimedDay = stored.lastClaimedDay;
            }
        }
    }

    /// <summary>Clears all progress, so that the next road has all gifts again and needs a new ticket.</summary>
    public void ResetData()
    {
        ResetTracks();
        battlePassRewards.Value = [];
    }

    /// <summary>Returns a row of gifts. If it doesn't exist yet, adds an empty one.</summary>
    public BattlePassRewardDTO EnsureTrack(string trackId)
    {
        if (tracks.Find(track => track.id == trackId) is { } known)
            return known;
        var added = new BattlePassRewardDTO { id = trackId };
        tracks.Add(added);
        return added;
    }

    public List<RewardSlotDataDTO> GetRewards(string trackId) => EnsureTrack(trackId).rewards;

    public int GetLastLevel(string trackId) => EnsureTrack(trackId).lastRewardDay;

    public int GetLastClaimed(string trackId) => EnsureTrack(trackId).lastClaimedDay;

    public bool GetIsUnlocked(string trackId) => EnsureTrack(trackId).isUnlocked;

    /// <summary>Sets the number of gifts that the player has reached. It never decreases.</summary>
    public void SetLastLevel(string trackId, int level)
    {
        var track = EnsureTrack(trackId);
        track.lastRewardDay = Math.Max(level, track.lastRewardDay);
        track.lastClaimedDay = Math.Min(track.lastClaimedDay, track.lastRewardDay);
        SaveData();
    }

    public void SetLastClaimed(string trackId, int claimed)
    {
        var track = EnsureTrack(trackId);
        track.lastClaimedDay = Math.Clamp(claimed, 0, track.lastRewardDay);
        SaveData();
    }

    public void SetAllClaimed(string trackId) => SetLastClaimed(trackId, GetLastLevel(trackId));

    /// <summary>Opens or closes a row. Opening the first one starts the road.</summary>
    public void SetUnlocked(string trackId, bool value)
    {
        if (!tracks.Exists(static track => track.isUnlocked))
            FoodtruckProgressController.instance.ConfirmInitPlayRoadEvent();
        EnsureTrack(trackId).isUnlocked = value;
        SaveData();
    }

    public void SaveData()
    {
        battlePassRewards.Value = tracks.ConvertAll(static track => track.Clone());
        SaveManager.instance.Save(saveCloud: false, "truck-gifts");
    }
}
