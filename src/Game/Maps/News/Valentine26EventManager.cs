namespace Kettlorum.Game.Maps;

/// <summary>
/// Every February, players who still have a closed Valentine cafe get a golden key from the newspaper. It opens one of
/// these cafes, which the player can choose.
/// </summary>
public sealed class Valentine26EventManager : OnePerGame<Valentine26EventManager>
{
    const string SAVE_ID_EVENT_DATA = "$$Valentine26EventData$$";
    const int ChestLook = 2;

    static readonly StageId[] stages =
    [
        StageId.Valentine,
        StageId.Valentine21,
        StageId.VAL22,
        StageId.VAL23,
        StageId.VAL24,
    ];

    /// <summary>Whether the player has received and used the key.</summary>
    public sealed record Valentine26EventData(bool hasUsedKey = false, bool hasReceivedKey = false)
    {
        /// <summary>The year of the key. There's a new one every year.</summary>
        public int year { get; init; }
    }

    readonly Saved<Valentine26EventData> saved = new(SAVE_ID_EVENT_DATA, new());

    /// <summary>The period during which the key is available.</summary>
    public TimerEvent specialEvent_timer_id = TimerEvent.Valentine26;

    /// <summary>Raised when the player has received the key, or used it.</summary>
    public event Action? onKeyUsed;

    /// <summary>
    /// The state of this year's key. A key that is still unused from last year stays valid, and its owner doesn't get
    /// another one.
    /// </summary>
    Valentine26EventData EventData =>
        saved.Value.year == Clock.UtcNow.Year || !isSpecialEvent
            ? saved.Value
            : new(hasReceivedKey: BalanceManager.instance.GetCurrency(CurrencyId.KeyVal26) > 0)
            {
                year = Clock.UtcNow.Year,
            };

    public bool isSpecialEvent => TimerEventManager.instance.IsActive(specialEvent_timer_id);

    /// <summary>True if the player has opened a cafe with the key.</summary>
    public bool HasUsedKey
    {
        get => EventData.hasUsedKey;
        set => SaveData(EventData with { hasUsedKey = value });
    }

    public bool HasReceivedKey
    {
        get => EventData.hasReceivedKey;
        set => SaveData(EventData with { hasReceivedKey = value });
    }

    void SaveData(Valentine26EventData data)
    {
        saved.Value = data;
        SaveManager.instance.Save(saveCloud: false, "golden key");
        onKeyUsed.Raise();
    }

    public void ResetEventData() => SaveData(new());

    public bool IsActiveEvent() =>
        isSpecialEvent && !HasUsedKey && HasAnyValentineStageClosed() && Unlocks.GoldenKeyNews.IsOpen;

    public static bool IsValentineStage(StageId stage) => stages.Contains(stage);

    public static bool HasAnyValentineStageClosed() =>
        stages.Any(static stage => LevelManager.instance.GetStage(stage)?.IsClosed() == true);

    /// <summary>Gives the player the key. It's saved as received before it's shown.</summary>
    public void ClaimPrize()
    {
        if (HasReceivedKey)
            return;
        HasReceivedKey = true;
        var key = Prize.Of(new(CurrencyId.KeyVal26, 1, TrackingAnalManager.SOURCE_FREE));
        PopupClaimPrize.CreateSequence(
            new()
            {
                has_minigame_chest = true,
                MinigameChestType = ChestLook,
                Prizes = [.. key],
            },
            BillActionMod.CloseBoard
        );
    }
}
