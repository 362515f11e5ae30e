namespace Kettlorum.Game;

/// <summary>
/// The season that the whole game is dressed up for. One follows the other all year round, as content/calendar.json has them; which one is on is
/// decided when the game has loaded and whenever the player comes to the map, never in the middle of a day.
/// </summary>
public sealed partial class GlobalEventManager : OnePerGame<GlobalEventManager>
{
    /// <summary>Saves know them by name.</summary>
    public enum GlobalEventId
    {
        AprilsFool, Halloween2021, Xmas2020, Valentine2021, Xmas2021, VAL2022, AF2022, Heritance2022, HW2022, XM2022, VAL2023, HW2023, XMAS2023, VAL2024,
        HW2024, Cocoa, Clover, Blossom, Lanterns, Regatta, Moon, Apples, Umbrellas,
    }

    public enum MultiplierId { Multiplier1H }

    /// <summary>Doubles what seasons pay, for a while.</summary>
    /// <param name="id">Which.</param>
    /// <param name="duration">In seconds.</param>
    /// <param name="titleLocId">Its text leaves a place for <paramref name="titleUnit"/>.</param>
    /// <param name="titleUnit">"24h".</param>
    /// <param name="descLocId">Its description.</param>
    public sealed record MultiplierDTO(MultiplierId id, int duration, string titleLocId, string titleUnit, string descLocId);

    /// <summary>The season that the player has seen last, and the year in which it began.</summary>
    readonly Saved<string> lastEvent = new("save_last_event", "");

    /// <inheritdoc cref="lastEvent"/>
    readonly Saved<int> lastYear = new("save_last_event_year", 0);

    /// <summary>Bought for ninety days, it outlives the season that it was bought in.</summary>
    readonly Moment multiplier = new(new Saved<List<int>>("_season_mu", [Moment.Never, 0]));

    readonly MultiplierDTO[] multipliers = Content.Read<MultiplierDTO[]>("event_multipliers.json");
    readonly EventDTO[] events;
    EventDTO? current;

    public GlobalEventManager()
    {
        var calendar = YearCalendar.Read();
        events = [.. calendar.Seasons.Select(season => new EventDTO(season, multiplier)), .. calendar.Beside.Select(feast => new EventDTO(feast, multiplier))];
    }

    protected override void Started() => SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 1);

    protected override void Gone()
    {
        if (Tracking.Exists) Tracking.instance.onRemoteUpdate -= LookAtTheCalendar;
    }

    void OnLoadData()
    {
        if (SaveManager.FIRST_LOAD) Tracking.instance.onRemoteUpdate += LookAtTheCalendar;
        LookAtTheCalendar();
        // Vouchers never outlive the feast that gave them.
        if (Find(GlobalEventId.Heritance2022)?.IsAvailable() != true) ClearStageVouchers();
    }

    void LookAtTheCalendar()
    {
        foreach (var one in events) one.OnRemoteUpdate();
        current = Array.Find(events, static one => one.Season is not null && one.IsAvailable());
    }

    /// <summary>
    /// The player has come to the map. When a new season has begun since he was here last, it begins with empty cups, and the one before says goodbye:
    /// gives back what it left with him. Null when it is still the same.
    /// </summary>
    public SeasonFarewell? TurnThePage()
    {
        LookAtTheCalendar();
        if (current is not { Year: var year } season || (lastEvent.Value, lastYear.Value) == ($"{season.event_id}", year)) return null;
        var before = Array.Find(events, one => $"{one.event_id}" == lastEvent.Value);
        before?.Leave(lastYear.Value);
        var farewell = before is null ? null : new SeasonFarewell(before);
        season.Begin();
        (lastEvent.Value, lastYear.Value) = ($"{season.event_id}", year);
        SaveManager.instance.Save(saveCloud: false, "season");
        return farewell;
    }

    /// <summary>Null before the game has loaded.</summary>
    public EventDTO? GetEvent() => current;

    /// <summary>Any of them, on or not.</summary>
    public EventDTO? Find(GlobalEventId id) => Array.Find(events, one => one.event_id == id);

    public MultiplierDTO? GetMultiplier(MultiplierId id) => Array.Find(multipliers, one => one.id == id);

    public void ApplyMultiplier(MultiplierId id)
    {
        if (GetMultiplier(id) is { } bought) current?.ApplyMultiplier(bought.duration);
    }

    public void ClearStageVouchers()
    {
        if (BalanceManager.instance.GetCurrency(CurrencyId.StageVoucher) is > 0 and var all) BalanceManager.instance.SubstractCurrency(CurrencyId.StageVoucher, all);
    }

    public void CleanUpPrevEvent() => ClearStageVouchers();

    /// <summary>Something waits to be taken.</summary>
    public bool IsSomethingNew() => HarvestEventManager.instance.IsSomethingNew();

    public bool IsShowingWelcomePopup() => PopupManager.instance.AllCurrentPopups.Any(static popup => popup.id == PopupId.GlobalEventWelcome);

    /// <param name="callback">Gets the popup.</param>
    public void ShowWelcomePopup(Action<SceneObject>? callback = null)
    {
        LoadingManager.instance.ShowLoading();
        After(.5f, () => PopupManager.instance.ShowPopup(PopupId.GlobalEventWelcome, popup =>
        {
            LoadingManager.instance.HideLoading();
            if (popup is not null) callback?.Invoke(popup);
        }));
    }
}
