namespace Kettlorum.Game.Calendar;

/// <summary>
/// content/calendar.json: the seasons of a year, one after the other, and what runs beside them. Everything that belongs to a season finds it by its
/// <see cref="CalendarSeason.Id"/>: its prizes, goods, colours, news and texts.
/// </summary>
/// <param name="Currency">What a season pays.</param>
/// <param name="CoinsForATokenLeft">At its end.</param>
/// <param name="Seasons">Each begins when the one before it ends.</param>
/// <param name="Beside">Never the season itself.</param>
sealed record YearCalendar(
    CurrencyId Currency,
    int CoinsForATokenLeft,
    CalendarSeason[] Seasons,
    CalendarFeast[] Beside
)
{
    static readonly PerGame<YearCalendar> one = new(static () => Content.Table<YearCalendar>("calendar.json"));

    internal static YearCalendar Read() => one.Value;
}

/// <param name="Id">"cocoa".</param>
/// <param name="From">Its first day: "12-01".</param>
/// <param name="To">Ends it at midnight.</param>
/// <param name="EventId">As saves know it.</param>
/// <param name="CheckId">Where it is saved that it has introduced itself.</param>
/// <param name="IndexFlagSeason">Its switch among the values tuned from afar; -1 for none.</param>
/// <param name="HasWelcomePopup">It introduces itself on the map.</param>
/// <param name="MapStageId">The cafe that it shows there.</param>
/// <param name="Cafes">The first of them that the player has is the season's.</param>
/// <param name="Suits">For a boy and for a girl.</param>
/// <param name="Hats">For a boy and for a girl.</param>
/// <param name="Dance">By its name.</param>
/// <param name="Welcome">The window behind its button: see <see cref="SeasonWelcomes"/>.</param>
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

/// <param name="EventId">As saves know it.</param>
/// <param name="Timer">When it is, by timed_events.json.</param>
/// <param name="CheckId">Where it is saved that it has introduced itself.</param>
/// <param name="HasWelcomePopup">It introduces itself on the map.</param>
/// <param name="Title">A text.</param>
/// <param name="Vouchers">Cafes that open for a voucher.</param>
sealed record CalendarFeast(
    GlobalEventManager.GlobalEventId EventId,
    TimerEvent Timer,
    string CheckId,
    bool HasWelcomePopup,
    string Title,
    StageId[] Vouchers
);
