namespace Kettlorum.Game.Economy;

public static partial class StructConfig
{
    /// <summary>Money that can be changed into other money.</summary>
    public readonly record struct ExchangePacksDTO(
        CurrencySTO price,
        CurrencySTO reward,
        Picture thumbPack,
        Picture thumbToken,
        float offerValue,
        bool isBigPrice
    );
}
