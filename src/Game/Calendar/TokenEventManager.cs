namespace Kettlorum.Game.Calendar;

/// <summary>
/// The tokens of the season, which are earned in every mode and spent on the wheel and the boat; and the wheel's own data. Each season paints and names
/// the token anew.
/// </summary>
public sealed partial class TokenEventManager : OnePerGame<TokenEventManager>
{
    public const GlobalEventManager.GlobalEventId EVENT_ID = GlobalEventManager.GlobalEventId.AF2022;
    public const CurrencyId EVENT_CURRENCY = CurrencyId.TokenAF22;

    /// <param name="fab_prize">Their picture.</param>
    /// <param name="value">How many tokens.</param>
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

    protected override void Gone()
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

    /// <summary>The picture, below interface/, of what a place on the wheel gives.</summary>
    public string IconOf(string prize_type) => icons.GetValueOrDefault(prize_type, "icons/gift");

    /// <summary>A small picture that tells it from its like. Null for most.</summary>
    internal string? MarkOf(string prize_type) => marks.GetValueOrDefault(prize_type);

    /// <summary>Tokens are to be had: a season is on.</summary>
    public bool IsAvailable() => GlobalEventManager.instance.GetEvent()?.IsAvailable() == true;

    /// <summary>A season is on, and the player is in its own cafe.</summary>
    public bool IsAvailableAndInStage() =>
        IsAvailable() && LevelManager.instance.Stage == GlobalEventConfig.LATEST_SEASON;

    public bool IsSomethingNew() => IsAvailable() && GetTokenEvent().IsSomethingNew();

    /// <summary>So many tokens, as prizes; none between two seasons.</summary>
    public List<EventPrizeDTO> GetPrizes(int amount) =>
        amount > 0 && IsAvailable()
            ? [new(static card => card.Picture(CurrencyIcons.Of(EVENT_CURRENCY), 96), amount)]
            : [];

    /// <summary>Hands out tokens while a season is on.</summary>
    public void Emit(int count, Vector2 start, string tag)
    {
        if (count > 0 && IsAvailable())
            ParticleRewardManager.instance.Emit(EVENT_CURRENCY, count, start, tag, pay: true);
    }
}
