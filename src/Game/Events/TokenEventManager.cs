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
        readonly string save_prankless_spins = $"ev_prankless_spins_{event_id}";

        /// <summary>Turns of the wheel on which no prank can come.</summary>
        int prankless_spins;

        public int GetPranklessSpins() => prankless_spins;

        public void AddPranklessSpins(int to_add)
        {
            SaveManager.instance.SetData(save_prankless_spins, prankless_spins += to_add);
            SaveManager.instance.Save(saveCloud: false, "prankless spins");
        }

        internal void OnLoadingData() => SaveManager.instance.RegisterData(save_prankless_spins, 0);
        internal void OnLoadData() => prankless_spins = SaveManager.instance.GetDataInt(save_prankless_spins);
    }

    readonly TokenEventDTO current = new(GlobalEventManager.GlobalEventId.AF2022);

    /// <summary>Its tokens can be spent in a tab of the shop.</summary>
    public static bool HAS_SHOP => false;

    protected override void Started() => SaveManager.instance.Follow(current.OnLoadingData, current.OnLoadData, priority: 1);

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
