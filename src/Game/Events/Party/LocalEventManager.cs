namespace Kettlorum.Game.Events;

/// <summary>
/// The cafes' birthdays. For some weeks, stars earned in a cafe light candles on its cake. Each candle makes the party
/// suit cheaper, and the last one makes it free.
/// </summary>
public sealed partial class LocalEventManager : OnePerGame<LocalEventManager>
{
    /// <summary>The parameter of a purchase that says which cafe's suit was paid for.</summary>
    public const string P_STAGE_ID = "stage_id";

    sealed record Table(int Duration, LocalEventDTO.MilestoneDTO[] Milestones, Row[] Events);

    /// <summary>The party of one cafe, as content/local_events.json describes it.</summary>
    /// <param name="Title">Text ID of the party's name.</param>
    /// <param name="Colours">Colours of the cake.</param>
    /// <param name="BoyPrizes">The party suit for a boy.</param>
    /// <param name="GirlPrizes">The party suit for a girl.</param>
    /// <param name="BoyPlaceholders">What a boy also wears in the popup, but doesn't get.</param>
    /// <param name="GirlPlaceholders">What a girl also wears in the popup, but doesn't get.</param>
    internal sealed record Row(
        StageId StageId,
        string Title,
        string[] Colours,
        LocalEventDTO.PrizeDTO[] BoyPrizes,
        LocalEventDTO.PrizeDTO[] GirlPrizes,
        LocalEventDTO.PrizeDTO[]? BoyPlaceholders = null,
        LocalEventDTO.PrizeDTO[]? GirlPlaceholders = null
    );

    /// <summary>Raised when the player has got a party suit.</summary>
    public event Action? onUnlockUpdate;

    public IReadOnlyList<LocalEventDTO> events { get; }

    public LocalEventManager()
    {
        var table = Content.Table<Table>("local_events.json");
        events = [.. table.Events.Select(row => new LocalEventDTO(row, table.Duration, table.Milestones))];
    }

    /// <summary>The party of the cafe that the player is in.</summary>
    public LocalEventDTO? GetEvent() =>
        events.FirstOrDefault(static party => party.stageId == LevelManager.instance.Stage);

    /// <summary>
    /// Returns true if a party can start: the current cafe has never had one, and the player has no more urgent things
    /// to learn.
    /// </summary>
    public bool CanUnlock() => !IsTooEarly && GetEvent()?.CanUnlock() == true;

    public void Unlock() => GetEvent()?.Unlock();

    public bool EventIsAvailable() => !IsTooEarly && GetEvent()?.IsAvailable() == true;

    /// <summary>
    /// True if it's too early for a birthday. This can only be the case in the first cafe, where other things have to
    /// be explained first.
    /// </summary>
    static bool IsTooEarly =>
        LevelManager.instance.Stage == StageId.Usa
        && !Unlocks.Birthdays.IsOpen
        && !GuideManager.instance.IsVisto(GuideManager.GuideId.ShopSkill);

    /// <summary>
    /// Finds the birthday party whose suit was paid for, marks the suit as taken, and returns it. Returns null if the
    /// purchase doesn't belong to a birthday.
    /// </summary>
    public IReadOnlyList<Prize>? RedeemMostSuitableEvent(string pid, Parameters? payload)
    {
        var paidAt = payload is null
            ? null
            : events.FirstOrDefault(party =>
                (int)party.stageId == payload.GetInt(P_STAGE_ID) && party.IsSuitPurchase(pid)
            );
        var party = paidAt ?? events.FirstOrDefault(party => party.IsSuitPurchase(pid));
        if (party is null)
        {
            Log.Warn($"LEM: RedeemMostSuitableEvent failed {pid}, {payload?.ToStringDebug()}");
            return null;
        }
        party.Redeem();
        return party.GetInitialPackage();
    }

    internal void RaiseUnlockUpdate() => onUnlockUpdate.Raise();
}
