/*
 * Looks up what the script of a cafe and day says about its guests. Each list query searches again
 * through Find and gives an empty list if nothing is scripted, so LinealConsumerCommander asks
 * Has_Mod first.
 */
using static Kettlorum.Game.Economy.StructConfig;
using static Kettlorum.Game.Economy.StructConfig.LinealConsumerDTO.ConsumersWave;

namespace Kettlorum.Game.Day;

/// <summary>The scripted days of one cafe.</summary>
public sealed record LinealConsumerGroup(StageId stageId, List<LinealConsumerDTO> consumers);

/// <summary>All scripted days, from content/waves.json.</summary>
public sealed class LinealConsumerDict(LinealConsumerGroup[] linealConsumer_Group)
{
    static readonly PerGame<LinealConsumerDict> usual = new(static () =>
        new(Content.Table<LinealConsumerGroup[]>("waves.json"))
    );

    internal static LinealConsumerDict Shared => usual.Value;

    /// <summary>Returns null for a cafe without scripted days.</summary>
    public LinealConsumerGroup? FindLinealConsumerGroup(StageId stage_id) =>
        Array.FindLast(linealConsumer_Group, group => group.stageId == stage_id);

    /// <summary>
    /// The last group of a cafe wins, so days that only an earlier group has are not found.
    /// </summary>
    LinealConsumerDTO? Find(StageId stageId, int level) =>
        FindLinealConsumerGroup(stageId)?.consumers.Find(day => day.level == level);

    public bool Has_Mod(StageId stageId, int level) => Find(stageId, level) is not null;

    public List<string> GetFixedMenu(StageId stageId, int level) => Find(stageId, level)?.GetFixedMenu() ?? [];

    /// <summary>
    /// Splits the fixed menu into orders: guests ordering [a, b] and [c] give sizes [2, 1] and menu
    /// [a, b, c].
    /// </summary>
    public List<int> GetOrderSize(StageId stageId, int level) => Find(stageId, level)?.GetOrderSize() ?? [];

    public List<int> GetCostumersByWave(StageId stageId, int level) => Find(stageId, level)?.GetCostumersByWave() ?? [];

    /// <summary>
    /// A wave index past the end yields a default struct with null consumers, hence the empty list.
    /// </summary>
    public List<ConsumerDTO> GetConsumers(StageId stageId, int level, int wave) =>
        Find(stageId, level)?.waves.ElementAtOrDefault(wave).consumers ?? [];
}
