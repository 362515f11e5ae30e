namespace Kettlorum.Game.Foodtruck;

/// <summary>The gifts at the side of the road: the basic row below it and the golden one above. A won day reaches its gift in both.</summary>
public sealed class FoodtruckAwardController : OnePerGame<FoodtruckAwardController>
{
    const int MostGifts = 30;

    /// <summary>One row.</summary>
    public sealed class BattlePassRewardDTO
    {
        public string id = "";

        /// <summary>How many gifts are reached, and how many of them are taken.</summary>
        public int lastRewardDay;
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

    /// <summary>Only how far the player has come counts when it is read: which gifts there are stands in the table.</summary>
    readonly Saved<List<BattlePassRewardDTO>> battlePassRewards = new("battlePassRewards_saveID", []);

    internal string SaveId => battlePassRewards.Id;

    readonly List<BattlePassRewardDTO> tracks = [];

    protected override void FirstCreated() => Begin();

    void Begin()
    {
        tracks.Clear();
        tracks.AddRange(battlePassRewards_backup.Select(static track => track.Clone()));
        foreach (var track in tracks)
            track.rewards.RemoveRange(
                Math.Min(MostGifts, track.rewards.Count),
                Math.Max(0, track.rewards.Count - MostGifts)
            );
    }

    internal void OnLoadData(bool isNewVersion)
    {
        Begin();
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

    /// <summary>The next road has all of them again, and costs a ticket.</summary>
    public void ResetData()
    {
        Begin();
        battlePassRewards.Value = [];
    }

    /// <summary>A row that there is not yet is empty.</summary>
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

    /// <summary>Never back.</summary>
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

    /// <summary>Opens a row or closes it. With the first row that is opened, the road begins.</summary>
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
