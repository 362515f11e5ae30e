namespace Kettlorum.Game.Foodtruck;

/// <summary>
/// Both rows of gifts at the side of the road: see <see cref="FoodtruckAwardController"/> for how far the player is. A won day reaches its gift in both
/// rows. What waits in a row that he has opened is his when it is shown.
/// </summary>
public sealed class RewardTrackUIManager : OnePerScene<RewardTrackUIManager>
{
    const float NextRowSeconds = .75f;

    /// <summary>One row on the screen.</summary>
    /// <param name="prizeSign">At its head.</param>
    /// <param name="slots">By the day, from 0.</param>
    sealed record RewardTrackDTO(string id, RewardPrizeSign prizeSign, List<RewardSlotBase> slots);

    /// <summary>A row was opened, and the player sees it.</summary>
    public static event Action? OnTrackUnlocked;

    readonly List<RewardTrackDTO> rewardTracks = [];

    static FoodtruckAwardController Awards => FoodtruckAwardController.instance;

    /// <param name="page">Where the signs stand.</param>
    /// <param name="road">What moves.</param>
    /// <param name="placeOf">Where a day's stop is on it.</param>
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
                var place = road.Child($"{id} {i + 1}");
                place.X = placeOf(i + 1);
                var slot = place.Add(isGold ? new PremiumRewardSlot() : new RewardSlotBase());
                slot.Init(gift, () => manager.ClaimAllInProgress(id));
                slots.Add(slot);
            }
            manager.rewardTracks.Add(new(id, page.Child($"sign {id}").Add(new RewardPrizeSign(isGold)), slots));
        }
    }

    /// <summary>All as it is known by now.</summary>
    /// <param name="day">The next to be played. A gift whose day was won while nobody looked is reached all the same.</param>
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

    /// <summary>Whether a row is open. One that nobody knows blocks nothing.</summary>
    public bool IsUnlocked(string trackId) =>
        !rewardTracks.Exists(track => track.id == trackId) || Awards.GetIsUnlocked(trackId);

    /// <summary>The road is open: any row is.</summary>
    public bool IsUnlocked() => rewardTracks.Exists(static track => Awards.GetIsUnlocked(track.id));

    /// <summary>A day was won.</summary>
    /// <param name="levelReached">The one after it.</param>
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

    /// <summary>All that waits in open rows, one row after the other.</summary>
    public void ClaimAllInProgressAll(Action? onComplete) => ClaimAllInProgressSequential(0, onComplete);

    public void ClaimAllInProgressSequential(int trackIndex, Action? onComplete)
    {
        if (trackIndex >= rewardTracks.Count)
        {
            onComplete?.Invoke();
            return;
        }
        var waits = WaitingIn(trackIndex).Count > 0;
        ClaimAllInProgress(
            trackIndex,
            () =>
            {
                if (waits)
                    Pause(GoOn);
                else
                    GoOn();
            }
        );

        void GoOn() => ClaimAllInProgressSequential(trackIndex + 1, onComplete);
    }

    /// <summary>Nobody begins another day, or another road, between two rows.</summary>
    void Pause(Action then)
    {
        LoadingManager.instance.ShowFake(this);
        AfterReal(
            NextRowSeconds,
            () =>
            {
                LoadingManager.instance.HideFake(this);
                then();
            }
        );
    }

    List<RewardSlotBase> WaitingIn(int trackIndex) =>
        rewardTracks.ElementAtOrDefault(trackIndex) is { } track && Awards.GetIsUnlocked(track.id)
            ? track.slots[Awards.GetLastClaimed(track.id)..Math.Min(Awards.GetLastLevel(track.id), track.slots.Count)]
            : [];

    public void ClaimAllInProgress(string trackId) =>
        ClaimAllInProgress(rewardTracks.FindIndex(track => track.id == trackId), null);

    /// <summary>The gifts are marked as taken in the frame in which they are given: whoever pulls the plug has them, and none comes twice.</summary>
    public void ClaimAllInProgress(int trackIndex, Action? onComplete)
    {
        var waiting = WaitingIn(trackIndex);
        if (waiting.Count == 0)
        {
            onComplete?.Invoke();
            return;
        }
        Awards.SetAllClaimed(rewardTracks[trackIndex].id);
        RewardClaimBatch.ClaimMany(
            [.. waiting.Select(static slot => slot.data)],
            () =>
            {
                foreach (var slot in waiting)
                    slot.SetState(RewardSlotState.CLAIMED);
                onComplete?.Invoke();
            }
        );
    }

    /// <summary>The player has bought a row. What he sees of it comes later.</summary>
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
        OnTrackUnlocked.TellEach();
    }
}
