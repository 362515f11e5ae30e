namespace Kettlorum.Game;

/// <summary>Rows that several tables of the game are made of.</summary>
public static class StructConfig
{
    /// <summary>What it takes to open a cafe: money or stars, as the table says.</summary>
    public readonly record struct OpenCoffeDTO(StageId stage_id, CurrencyId currency, int cost_UnLock);

    /// <summary>Money that can be changed into other money.</summary>
    public readonly record struct ExchangePacksDTO(CurrencySTO price, CurrencySTO reward, Picture thumbPack, Picture thumbToken, float offerValue, bool isBigPrice);

    /// <summary>The guests of a day that is told like a story: who comes, in which wave, and what they order.</summary>
    public sealed record LinealConsumerDTO(int level, List<LinealConsumerDTO.ConsumersWave> waves)
    {
        public readonly record struct ConsumersWave(List<ConsumersWave.ConsumerDTO>? consumers)
        {
            public readonly record struct ConsumerDTO(List<string>? product_id, ConsumerPosition consumerPosSpawn);
        }

        IEnumerable<List<ConsumersWave.ConsumerDTO>> PeopledWaves => waves.Select(wave => wave.consumers).OfType<List<ConsumersWave.ConsumerDTO>>();
        IEnumerable<List<string>> Orders => PeopledWaves.SelectMany(consumers => consumers).Select(consumer => consumer.product_id).OfType<List<string>>();

        /// <summary>Every dish that is ordered, in order.</summary>
        public List<string> GetFixedMenu() => [.. Orders.SelectMany(order => order)];

        /// <summary>How many dishes each guest orders.</summary>
        public List<int> GetOrderSize() => [.. Orders.Select(order => order.Count)];

        /// <summary>How many guests come in each wave.</summary>
        public List<int> GetCostumersByWave() => [.. PeopledWaves.Select(consumers => consumers.Count)];
    }
}
