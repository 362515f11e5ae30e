namespace Kettlorum.Game.Economy;

public static partial class StructConfig
{
    /// <summary>The guests of a scripted day: who comes in which wave, and what they order.</summary>
    public sealed record LinealConsumerDTO(int level, List<LinealConsumerDTO.ConsumersWave> waves)
    {
        public readonly record struct ConsumersWave(List<ConsumersWave.ConsumerDTO>? consumers)
        {
            public readonly record struct ConsumerDTO(List<string>? product_id, ConsumerPosition consumerPosSpawn);
        }

        IEnumerable<List<ConsumersWave.ConsumerDTO>> PeopledWaves =>
            waves.Select(wave => wave.consumers).OfType<List<ConsumersWave.ConsumerDTO>>();
        IEnumerable<List<string>> Orders =>
            PeopledWaves
                .SelectMany(consumers => consumers)
                .Select(consumer => consumer.product_id)
                .OfType<List<string>>();

        /// <summary>All dishes, in the sequence in which they are ordered.</summary>
        public List<string> GetFixedMenu() => [.. Orders.SelectMany(order => order)];

        /// <summary>How many dishes each guest orders.</summary>
        public List<int> GetOrderSize() => [.. Orders.Select(order => order.Count)];

        public List<int> GetCostumersByWave() => [.. PeopledWaves.Select(consumers => consumers.Count)];
    }
}
