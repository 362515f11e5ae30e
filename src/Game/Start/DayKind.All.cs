namespace Kettlorum.Game.Day;

abstract partial class DayKind
{
    /// <summary>All kinds of days. To add one, list it here.</summary>
    internal static IReadOnlyList<DayKind> All { get; } =
    [
        new CafeDay(),
        new BotDuel(),
        new RecordedDuel(),
        new EndlessPractice(),
        new FameDay(),
        new DecorationDay(),
        new TruckDay(),
    ];
}
