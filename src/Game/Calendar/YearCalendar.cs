namespace Kettlorum.Game.Calendar;

/// <summary>
/// The seasons of a year, one after the other, and the events that run alongside them: content/calendar.json.
/// Everything that belongs to a season refers to its <see cref="CalendarSeason.Id"/>: prizes, goods, colours, news and
/// texts.
/// </summary>
/// <param name="Currency">The currency that seasons pay.</param>
/// <param name="CoinsForATokenLeft">Coins paid for each unspent token when a season ends.</param>
/// <param name="Seasons">The seasons in order. Each starts when the previous one ends.</param>
/// <param name="Beside">Side events, which never become the current season.</param>
sealed record YearCalendar(
    CurrencyId Currency,
    int CoinsForATokenLeft,
    CalendarSeason[] Seasons,
    CalendarSideEvent[] Beside
)
{
    static readonly PerGame<YearCalendar> calendar = new(static () => Content.Table<YearCalendar>("calendar.json"));

    internal static YearCalendar Read() => calendar.Value;
}

/// <param name="Id">The name by which content refers to the season, such as "cocoa".</param>
/// <param name="From">The first day, as month and day: "12-01".</param>
/// <param name="To">The season ends when this day begins.</param>
/// <param name="EventId">The ID that saves contain.</param>
/// <param name="CheckId">Save ID of the flag that is set once the welcome popup has been shown.</param>
/// <param name="IndexFlagSeason">Index of the season's flag in remote configuration, or -1 if it has none.</param>
/// <param name="HasWelcomePopup">If true, a welcome popup opens by itself on the map.</param>
/// <param name="MapStageId">The cafe that the map draws attention to.</param>
/// <param name="Cafes">The first of these that the player has opened is the season's cafe.</param>
/// <param name="Suits">The boy's and the girl's suit of the season.</param>
/// <param name="Hats">The boy's and the girl's hat of the season.</param>
/// <param name="Welcome">The window that the season's button opens: see <see cref="SeasonWelcomes"/>.</param>
public sealed record CalendarSeason(
    string Id,
    string From,
    string To,
    GlobalEventManager.GlobalEventId EventId,
    string CheckId,
    int IndexFlagSeason,
    bool HasWelcomePopup,
    StageId MapStageId,
    StageId[] Cafes,
    string[] Suits,
    string[] Hats,
    string Dance,
    string Welcome = "pass"
);

/// <param name="EventId">The ID that saves contain.</param>
/// <param name="Timer">The entry in timed_events.json that has its dates.</param>
/// <param name="CheckId">Save ID of the flag that is set once the welcome popup has been shown.</param>
/// <param name="HasWelcomePopup">If true, a welcome popup opens by itself on the map.</param>
/// <param name="Title">Text ID of the name.</param>
/// <param name="Vouchers">Cafes that can be opened with a voucher.</param>
sealed record CalendarSideEvent(
    GlobalEventManager.GlobalEventId EventId,
    TimerEvent Timer,
    string CheckId,
    bool HasWelcomePopup,
    string Title,
    StageId[] Vouchers
);
