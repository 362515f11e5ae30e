namespace Kettlorum.Game.Economy;

public static partial class StructConfig
{
    /// <summary>What it takes to open a cafe: money or stars, as the table says.</summary>
    public readonly record struct OpenCoffeDTO(StageId stage_id, CurrencyId currency, int cost_UnLock);
}
