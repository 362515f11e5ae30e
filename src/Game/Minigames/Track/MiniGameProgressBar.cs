namespace Kettlorum.Game.Minigames;

/// <summary>
/// The prizes of a game in a row: those that are taken, the one that is played for, and those still to come. The game decides when a target is reached, and
/// remembers how many were.
/// </summary>
public class MiniGameProgressBar : Component
{
    const float PauseSeconds = .1f;
    const float ScrollSeconds = .5f;

    /// <summary>Has a <see cref="MiniGameProgressBarSlot"/>.</summary>
    public required Template progressBarSlot_prefab;

    /// <summary>Holds the slots, and slides to the left.</summary>
    public required SceneObject Slots_content;

    /// <summary>The last one stands here, apart. Null: beside the others.</summary>
    public SceneObject? finalSlot_content;

    /// <summary>The way from slot to slot, and the farthest that they slide.</summary>
    public float sizeSlots;
    public float limitContent;

    /// <summary>How many of the slots that are taken stay in sight.</summary>
    public int takenInSight;

    /// <summary>Heard when a target is reached.</summary>
    public string CompleteTarget_playFX = "";

    public IReadOnlyList<MiniGameProgressBarSlot> slots { get; private set; } = [];

    /// <summary>Prizes taken so far, and so the place of the next one.</summary>
    public int currentItemsComplete { get; private set; }

    /// <summary>The player has all of them.</summary>
    public bool isReady => currentItemsComplete >= slots.Count;

    /// <summary>Given, and not yet shown.</summary>
    PopupClaimPrizeDTO? won;

    public void Init(IReadOnlyList<MiniGameProgressBarRewardDTO> prizeSlots, int currentItemsComplete)
    {
        this.currentItemsComplete = currentItemsComplete;
        slots = [.. prizeSlots.Select((prize, i) => SpawnSlot(prize, i, isLast: i == prizeSlots.Count - 1))];
        Slots_content.X -= Scrolled(currentItemsComplete);
    }

    MiniGameProgressBarSlot SpawnSlot(MiniGameProgressBarRewardDTO prize, int i, bool isLast)
    {
        var isApart = isLast && finalSlot_content is not null;
        var slot = SceneObject.Build<MiniGameProgressBarSlot>(
            $"prize {i + 1}",
            progressBarSlot_prefab,
            isApart ? finalSlot_content : Slots_content,
            new(isApart ? 0 : i * sizeSlots, 0)
        );
        slot.SetData(i < currentItemsComplete, i, i == currentItemsComplete, prize);
        return slot;
    }

    float Scrolled(int complete) => Math.Clamp(sizeSlots * (complete - takenInSight), 0, limitContent);

    /// <summary>Shows that the player has reached the next target.</summary>
    /// <param name="won">Its prize. Whoever counts the targets has given it when this one was reached: <see cref="MiniGameProgressBarRewardDTO.Pack"/>.</param>
    /// <param name="onComplete">He has taken it.</param>
    /// <param name="unlockTimeAnim">Seconds for which he looks at the slot before its prize comes.</param>
    public void TargetComplete(PopupClaimPrizeDTO won, Action? onComplete, float unlockTimeAnim)
    {
        this.won = won;
        Run(Show(slots[currentItemsComplete++], won, onComplete, unlockTimeAnim));
    }

    IEnumerator<object?> Show(
        MiniGameProgressBarSlot slot,
        PopupClaimPrizeDTO package,
        Action? onComplete,
        float unlockTimeAnim
    )
    {
        yield return Wait.Seconds(PauseSeconds);
        MiniGameManager.instance.PlayFx(CompleteTarget_playFX);
        if (!isReady)
        {
            var way = Scrolled(currentItemsComplete) - Scrolled(currentItemsComplete - 1);
            Slots_content.MoveBy(new(-way, 0), ScrollSeconds).By(Ease.InOutQuad);
            yield return Wait.Seconds(ScrollSeconds);
        }
        slot.UnLock();
        if (!isReady)
            slots[currentItemsComplete].SetState(isComplete: false, isCurrent: true);
        yield return Wait.Seconds(unlockTimeAnim);
        won = null;
        var isTaken = false;
        package.SingleCurrencyEmitPos = slot.Object.WorldPosition;
        package.IsInGame = true;
        PopupClaimPrize.CreateSequence(package, () => isTaken = true);
        yield return Wait.Until(() => isTaken);
        onComplete?.Invoke();
    }

    protected override void Destroyed() => won?.Settle();
}
