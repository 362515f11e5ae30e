namespace Kettlorum.Game.Events;

/// <summary>The birthdays of the cafes: for some weeks, stars of a cafe make its party suit cheaper, and with the last candle it costs nothing.</summary>
public sealed partial class LocalEventManager : OnePerGame<LocalEventManager>
{
    /// <summary>Which cafe's suit a payment was for.</summary>
    public const string P_STAGE_ID = "stage_id";

    sealed record Table(int Duration, LocalEventDTO.MilestoneDTO[] Milestones, Row[] Events);

    /// <param name="StageId">Whose birthday it is.</param>
    /// <param name="Title">A text.</param>
    /// <param name="Colours">Of the cake.</param>
    /// <param name="BoyPrizes">What a boy wears at the party.</param>
    /// <param name="GirlPrizes">What a girl wears there.</param>
    /// <param name="BoyPlaceholders">What he wears besides on the picture, and does not get.</param>
    /// <param name="GirlPlaceholders">What she wears besides on the picture, and does not get.</param>
    internal sealed record Row(
        StageId StageId,
        string Title,
        string[] Colours,
        LocalEventDTO.PrizeDTO[] BoyPrizes,
        LocalEventDTO.PrizeDTO[] GirlPrizes,
        LocalEventDTO.PrizeDTO[]? BoyPlaceholders = null,
        LocalEventDTO.PrizeDTO[]? GirlPlaceholders = null
    );

    /// <summary>Somebody has his suit.</summary>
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

    /// <summary>The cafe that the player is in has never celebrated, and he can spare a thought for it.</summary>
    public bool CanUnlock() => !IsTooEarly && GetEvent()?.CanUnlock() == true;

    public void Unlock() => GetEvent()?.Unlock();

    public bool EventIsAvailable() => !IsTooEarly && GetEvent()?.IsAvailable() == true;

    /// <summary>The first cafe has other things to explain at first.</summary>
    static bool IsTooEarly =>
        LevelManager.instance.Stage == StageId.Usa
        && !Unlocks.Birthdays.IsOpen
        && !GuideManager.instance.IsVisto(GuideManager.GuideId.ShopSkill);

    /// <summary>What was paid for. Null when no birthday has anything to do with it.</summary>
    public IReadOnlyList<Prize>? RedeemMostSuitableEvent(string pid, Parameters? payload)
    {
        var paidAt = payload is null
            ? null
            : events.FirstOrDefault(party => (int)party.stageId == payload.GetInt(P_STAGE_ID) && party.Sold(pid));
        var party = paidAt ?? events.FirstOrDefault(party => party.Sold(pid));
        if (party is null)
        {
            MyLogger.LogWarning($"LEM: RedeemMostSuitableEvent failed {pid}");
            return null;
        }
        party.Redeem();
        return party.GetInitialPackage();
    }

    internal void TellUnlockUpdate() => onUnlockUpdate.TellEach();
}
