namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Shows both rows of gifts beside the road. The player's progress is stored in <see cref="FoodtruckAwardController"/>.
/// Each day that the player wins makes one gift in each row available. If the row is open, the player is given the gift
/// first, and then sees it.
/// </summary>
public sealed class RewardTrackUIManager : OnePerScene<RewardTrackUIManager>
{
    const float NextRowSeconds = .75f;

    /// <summary>A row as shown on the screen.</summary>
    /// <param name="prizeSign">The sign at the beginning of the row.</param>
    /// <param name="slots">The row's gifts, in the order of the days.</param>
    sealed record RewardTrackDTO(string id, RewardPrizeSign prizeSign, List<RewardSlotBase> slots);

    /// <summary>Raised when a row is shown to be open, which can be some time after it was bought.</summary>
    public static event Action? OnTrackUnlocked;

    readonly List<RewardTrackDTO> rewardTracks = [];

    static FoodtruckAwardController Awards => FoodtruckAwardController.instance;

    /// <param name="page">The parent of the signs, which keep their place on the screen.</param>
    /// <param name="road">The parent of the gifts, which scroll with the road.</param>
    /// <param name="placeOf">Returns the position of a day's stop on the road.</param>
    internal static void Build(SceneObject page, SceneObject road, Func<int, float> placeOf)
    {
        var manager = page.Add(new RewardTrackUIManager());
        foreach (
            var (id, isGold) in (ReadOnlySpan<(string, bool)>)
                [(GameConfigFoodtruck.FREE_ROAD_PASS_ID, false), (GameConfigFoodtruck.GOLDEN_ROAD_PASS_ID, true)]
        )
        {
            var slots = new List<RewardSlotBase>();
            foreach (var (i, gift) in Awards.GetRewards(id).Index())
            {
                var place = road.AddChild($"{id} {i + 1}");
                place.X = placeOf(i + 1);
                var slot = place.Add(isGold ? new PremiumRewardSlot() : new RewardSlotBase());
                slot.Init(gift, () => manager.ClaimAllInProgress(id));
                slots.Add(slot);
            }
            manager.rewardTracks.Add(new(id, page.AddChild($"sign {id}").Add(new RewardPrizeSign(isGold)), slots));
        }
    }

    /// <param name="day">
    /// The next day to play. Gifts of all days before it become available, even if they were won while the map wasn't
    /// open.
    /// </param>
    internal void Refresh(int day)
    {
        LevelCompleted(day);
        foreach (var (id, sign, slots) in rewardTracks)
        {
            var isOpen = Awards.GetIsUnlocked(id);
            sign.Show(isOpen);
            foreach (var slot in slots)
                slot.Unlock(isOpen);
        }
    }

    /// <summary>Returns true if a row is open. An unknown row counts as open, so that it blocks nothing.</summary>
    public bool IsUnlocked(string trackId) =>
        !rewardTracks.Exists(track => track.id == trackId) || Awards.GetIsUnlocked(trackId);

    /// <summary>Returns true if at least one row is open. Only then can the player drive on the road.</summary>
    public bool IsUnlocked() => rewardTracks.Exists(static track => Awards.GetIsUnlocked(track.id));

    /// <summary>Called when a day was won.</summary>
    /// <param name="levelReached">The day after the one that was won.</param>
    public void LevelCompleted(int levelReached)
    {
        foreach (var (id, _, slots) in rewardTracks)
        {
            var reached = Math.Clamp(levelReached - 1, 0, slots.Count);
            if (Awards.GetLastLevel(id) < reached)
                Awards.SetLastLevel(id, reached);
            for (var i = 0; i < slots.Count; i++)
                slots[i]
                    .SetState(
                        i < Awards.GetLastClaimed(id) ? RewardSlotState.CLAIMED
                        : i < Awards.GetLastLevel(id) ? RewardSlotState.INPROGRESS
                        : RewardSlotState.LOCKED
                    );
        }
    }

    /// <summary>Hands out all available gifts in open rows, one row after the other.</summary>
    public void ClaimAllInProgressAll(Action? onComplete) => ClaimAllInProgressSequential(0, onComplete);

    public void ClaimAllInProgressSequential(int trackIndex, Action? onComplete)
    {
        if (trackIndex >= rewardTracks.Count)
        {
            onComplete?.Invoke();
            return;
        }
        var hasGifts = ClaimableSlots(trackIndex).Count > 0;
        ClaimAllInProgress(
            trackIndex,
            () =>
            {
                if (hasGifts)
                    Pause(ClaimNextTrack);
                else
                    ClaimNextTrack();
            }
        );

        void ClaimNextTrack() => ClaimAllInProgressSequential(trackIndex + 1, onComplete);
    }

    /// <summary>
    /// Waits before the gifts of the next row are handed out. Input is blocked meanwhile, so that the player can't
    /// start another day or road.
    /// </summary>
    void Pause(Action callback)
    {
        LoadingManager.instance.ShowFake(this);
        AfterReal(
            NextRowSeconds,
            () =>
            {
                LoadingManager.instance.HideFake(this);
                callback();
            }
        );
    }

    List<RewardSlotBase> ClaimableSlots(int trackIndex) =>
        rewardTracks.ElementAtOrDefault(trackIndex) is { } track && Awards.GetIsUnlocked(track.id)
            ? track.slots[Awards.GetLastClaimed(track.id)..Math.Min(Awards.GetLastLevel(track.id), track.slots.Count)]
            : [];

    public void ClaimAllInProgress(string trackId) =>
        ClaimAllInProgress(rewardTracks.FindIndex(track => track.id == trackId), null);

    /// <summary>
    /// Hands out the available gifts of a row. They are marked as claimed in the frame in which they are given, so a
    /// power cut can neither lose nor duplicate them.
    /// </summary>
    public void ClaimAllInProgress(int trackIndex, Action? onComplete)
    {
        var slots = ClaimableSlots(trackIndex);
        if (slots.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        Awards.SetAllClaimed(rewardTracks[trackIndex].id);
        RewardClaimBatch.ClaimMany(
            [.. slots.Select(static slot => slot.data)],
            () =>
            {
                foreach (var slot in slots)
                    slot.SetState(RewardSlotState.CLAIMED);
                onComplete?.Invoke();
            }
        );
    }

    /// <summary>
    /// Opens a row that the player has bought. The map doesn't show this until <see cref="UnlockTrackAnim"/> is called.
    /// </summary>
    public static void UnlockTrack(string trackId)
    {
        FoodtruckEventController.instance.UnlockTrack(trackId);
        Awards.SetUnlocked(trackId, true);
    }

    public void UnlockTrackAnim(string trackId)
    {
        if (
            rewardTracks.FindIndex(track => track.id == trackId) is not (>= 0 and var index)
            || !Awards.GetIsUnlocked(trackId)
        )
            return;
        SoundManager.instance.PlayFx("merge-motherday-padlock-unlock");
        rewardTracks[index].prizeSign.Show(true);
        CupBehaviour.Current?.UnlockReward(trackId, active: true);
        foreach (var slot in rewardTracks[index].slots)
            slot.Unlock(true);
        OnTrackUnlocked.Raise();
    }
}
