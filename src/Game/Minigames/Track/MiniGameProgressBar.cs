namespace Kettlorum.Game.Minigames;

/// <summary>
/// Shows the prizes of a game in a row: those that the player has taken, the next one, and all later ones. The game
/// itself decides when the player has reached a prize, and saves the number of prizes.
/// </summary>
public class MiniGameProgressBar : Component
{
    const float PauseSeconds = .1f;
    const float ScrollSeconds = .5f;

    /// <summary>Builds a slot. It has to add a <see cref="MiniGameProgressBarSlot"/>.</summary>
    public required Template progressBarSlot_prefab;

    /// <summary>The parent of the slots, which moves to the left with each prize.</summary>
    public required SceneObject Slots_content;

    /// <summary>The parent of the last slot, or null if that slot is beside the others.</summary>
    public SceneObject? finalSlot_content;

    /// <summary>The distance from one slot to the next.</summary>
    public float sizeSlots;

    /// <summary>How far the slots can move in total.</summary>
    public float limitContent;

    /// <summary>How many slots with taken prizes stay visible.</summary>
    public int visibleTakenPrizes;

    /// <summary>The sound effect for reaching a prize.</summary>
    public string CompleteTarget_playFX = "";

    public IReadOnlyList<MiniGameProgressBarSlot> slots { get; private set; } = [];

    /// <summary>The number of prizes taken so far, which is also the index of the next one.</summary>
    public int currentItemsComplete { get; private set; }

    /// <summary>True if the player has all prizes.</summary>
    public bool isReady => currentItemsComplete >= slots.Count;

    /// <summary>A prize that the player already owns, but hasn't seen yet. Null if there is none.</summary>
    PopupClaimPrizeDTO? won;

    public void Init(IReadOnlyList<MiniGameProgressBarRewardDTO> prizeSlots, int currentItemsComplete)
    {
        this.currentItemsComplete = currentItemsComplete;
        slots = [.. prizeSlots.Select((prize, i) => SpawnSlot(prize, i, isLast: i == prizeSlots.Count - 1))];
        Slots_content.X -= Scrolled(currentItemsComplete);
    }

    MiniGameProgressBarSlot SpawnSlot(MiniGameProgressBarRewardDTO prize, int i, bool isLast)
    {
        var isSeparate = isLast && finalSlot_content is not null;
        var slot = SceneObject.Build<MiniGameProgressBarSlot>(
            $"prize {i + 1}",
            progressBarSlot_prefab,
            isSeparate ? finalSlot_content : Slots_content,
            new(isSeparate ? 0 : i * sizeSlots, 0)
        );
        slot.SetData(i < currentItemsComplete, i, i == currentItemsComplete, prize);
        return slot;
    }

    float Scrolled(int complete) => Math.Clamp(sizeSlots * (complete - visibleTakenPrizes), 0, limitContent);

    /// <summary>Shows that the player has reached the next prize.</summary>
    /// <param name="won">
    /// The prize, from <see cref="MiniGameProgressBarRewardDTO.Pack"/>. The caller must have given it already.
    /// </param>
    /// <param name="onComplete">Called when the player has taken the prize.</param>
    /// <param name="unlockTimeAnim">For how many seconds the slot is shown before the prize appears.</param>
    public void TargetComplete(PopupClaimPrizeDTO won, Action? onComplete, float unlockTimeAnim)
    {
        this.won = won;
        StartRoutine(Show(slots[currentItemsComplete++], won, onComplete, unlockTimeAnim));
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
            var distance = Scrolled(currentItemsComplete) - Scrolled(currentItemsComplete - 1);
            Slots_content.MoveBy(new(-distance, 0), ScrollSeconds).WithEase(Ease.InOutQuad);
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

    protected override void Destroyed() => won?.UpdateBarsAtOnce();
}
