namespace Kettlorum.Game.Economy;

public static partial class StructConfig
{
    /// <summary>What it costs to open a cafe, in money or in stars.</summary>
    public readonly record struct OpenCoffeDTO(StageId stage_id, CurrencyId currency, int cost_UnLock);
}
