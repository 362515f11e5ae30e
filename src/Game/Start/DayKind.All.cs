namespace Kettlorum.Game.Day;

abstract partial class DayKind
{
    /// <summary>To add a kind of day, add it here.</summary>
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
