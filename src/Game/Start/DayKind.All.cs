namespace Kettlorum.Game.Day;

abstract partial class DayKind
{
    /// <summary>A new kind is a new entry.</summary>
    internal static IReadOnlyList<DayKind> All { get; } =
    [
        new CafeDay(),
        new BotDuel(),
        new RecordedDuel(),
        new EndlessPractice(),
        new FameDay(),
        new Decorating(),
        new TruckDay(),
    ];
}
