namespace Kettlorum.Game;

/// <summary>What is given for watching an advert, and how often. So far there is nothing.</summary>
public sealed class PrizeManager : OnePerGame<PrizeManager>
{
    /// <summary>Null where there is none.</summary>
    public PrizeDTO? GetPrize(PrizeId id) => null;

    public sealed class PrizeDTO(PrizeId id)
    {
        public PrizeId id { get; } = id;

        /// <summary>What else the prize needs to know: of more chips, how many.</summary>
        public IReadOnlyList<int> reward_parameters => [];

        /// <summary>Its time has come.</summary>
        public bool CanClaim => false;

        /// <summary>Whether it would help somebody who is short of so much.</summary>
        public bool CanTrigger(int missing) => false;
    }
}
