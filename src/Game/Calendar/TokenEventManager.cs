namespace Kettlorum.Game.Calendar;

/// <summary>
/// Manages the season's tokens and the data of the carousel. The player earns tokens in every mode of the game, and
/// spends them on the carousel and the market boat. In each season, the tokens have a different name and picture.
/// </summary>
public sealed partial class TokenEventManager : OnePerGame<TokenEventManager>
{
    public const GlobalEventManager.GlobalEventId EVENT_ID = GlobalEventManager.GlobalEventId.AF2022;
    public const CurrencyId EVENT_CURRENCY = CurrencyId.TokenAF22;

    /// <param name="fab_prize">Builds the icon.</param>
    /// <param name="value">The number of tokens.</param>
    public sealed record EventPrizeDTO(Template fab_prize, float value);

    sealed record Wheel(
        GlobalEventManager.GlobalEventId EventId,
        TokenEventDTO.SlotDTO[] Slots,
        Dictionary<string, string> Icons,
        Dictionary<string, string> Marks
    );

    readonly Dictionary<string, string> icons;
    readonly Dictionary<string, string> marks;

    public TokenEventManager()
    {
        var wheel = Content.Read<Wheel>("roulette.json");
        icons = wheel.Icons;
        marks = wheel.Marks;
        token_events = [new(wheel.EventId, wheel.Slots)];
    }

    public IReadOnlyList<TokenEventDTO> token_events { get; }

    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(
            () => Array.ForEach([.. token_events], static wheel => wheel.OnLoadData()),
            priority: 1
        );
        RealTimer.instance.onTick += OnRealTick;
    }

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
    }

    void OnRealTick()
    {
        foreach (var wheel in token_events)
            wheel.OnRealTick();
    }

    public TokenEventDTO GetTokenEvent() => token_events.Single(static wheel => wheel.event_id == EVENT_ID);

    /// <summary>The icon of a prize type, as a path below interface/.</summary>
    public string IconOf(string prize_type) => icons.GetValueOrDefault(prize_type, "icons/gift");

    /// <summary>A small extra picture that distinguishes similar prizes, or null for most types.</summary>
    internal string? MarkOf(string prize_type) => marks.GetValueOrDefault(prize_type);

    /// <summary>Returns true while a season is on, so that tokens can be earned.</summary>
    public bool IsAvailable() => GlobalEventManager.instance.GetEvent()?.IsAvailable() == true;

    /// <summary>Returns true while a season is on and the player is in its own cafe.</summary>
    public bool IsAvailableAndInStage() =>
        IsAvailable() && LevelManager.instance.Stage == GlobalEventConfig.LATEST_SEASON;

    public bool IsSomethingNew() => IsAvailable() && GetTokenEvent().IsSomethingNew();

    /// <summary>Returns a list with a prize of this many tokens, or an empty list between seasons.</summary>
    public List<EventPrizeDTO> GetPrizes(int amount) =>
        amount > 0 && IsAvailable()
            ? [new(static card => card.Picture(CurrencyIcons.Of(EVENT_CURRENCY), 96), amount)]
            : [];

    /// <summary>Gives the player tokens and shows them flying to the balance. Does nothing between seasons.</summary>
    public void Emit(int count, Vector2 start, string tag)
    {
        if (count > 0 && IsAvailable())
            ParticleRewardManager.instance.Emit(EVENT_CURRENCY, count, start, tag, pay: true);
    }
}
