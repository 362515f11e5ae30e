namespace Kettlorum.Game.Economy;

public static partial class StructConfig
{
    /// <summary>An offer to exchange one currency for another.</summary>
    public readonly record struct ExchangePacksDTO(
        CurrencySTO price,
        CurrencySTO reward,
        Picture thumbPack,
        Picture thumbToken,
        float offerValue,
        bool isBigPrice
    );
}
