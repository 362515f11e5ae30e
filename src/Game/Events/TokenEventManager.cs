namespace Kettlorum.Game;

/// <summary>An event with tokens, pranks and a wheel. It is never on, but turns of its wheel are kept for the day when it is.</summary>
public sealed class TokenEventManager : OnePerGame<TokenEventManager>
{
    public const CurrencyId EVENT_CURRENCY = CurrencyId.TokenAF22;

    /// <param name="fab_prize">Their picture.</param>
    /// <param name="value">How many tokens.</param>
    public sealed record EventPrizeDTO(Template fab_prize, float value);

    /// <summary>One such event, by the name that the saves know.</summary>
    public sealed class TokenEventDTO(GlobalEventManager.GlobalEventId event_id)
    {
        /// <summary>Turns of the wheel on which no prank can come.</summary>
        readonly Saved<int> prankless_spins = new($"ev_prankless_spins_{event_id}", 0);

        public int GetPranklessSpins() => prankless_spins.Value;

        public void AddPranklessSpins(int to_add)
        {
            prankless_spins.Value += to_add;
            SaveManager.instance.Save(saveCloud: false, "prankless spins");
        }
    }

    readonly TokenEventDTO current = new(GlobalEventManager.GlobalEventId.AF2022);

    /// <summary>Its tokens can be spent in a tab of the shop.</summary>
    public static bool HAS_SHOP => false;

    public TokenEventDTO GetTokenEvent() => current;

    public bool IsAvailable() => false;

    /// <summary>So many tokens, as prizes.</summary>
    public List<EventPrizeDTO> GetPrizes(int amount) => [];

    /// <summary>Hands out tokens while the event is on.</summary>
    public void Emit(int count, Vector2 start, string tag)
    {
        if (count > 0 && IsAvailable()) ParticleRewardManager.instance.Emit(EVENT_CURRENCY, count, start, tag, pay: true);
    }
}
