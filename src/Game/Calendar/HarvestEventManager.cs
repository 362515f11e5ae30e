namespace Kettlorum.Game.Calendar;

/// <summary>
/// The season's track: what was ever earned of its tokens fills cups, and each full cup holds a prize for everybody and one for those who have the pass.
/// What is spent elsewhere is not taken from here.
/// </summary>
public sealed partial class HarvestEventManager : OnePerGame<HarvestEventManager>
{
    /// <param name="fab_prize">Their picture.</param>
    /// <param name="value">How many points.</param>
    public sealed record EventPrizeDTO(Template fab_prize, int value);

    /// <summary>Cups have filled.</summary>
    public event Action? onUpdateProgress;

    public IReadOnlyList<HarvestEventDTO> harvest_events { get; } =
    [.. YearCalendar.Read().Seasons.Select(static season => new HarvestEventDTO(season))];

    protected override void FirstCreated() => BalanceManager.instance.onEarned += OnEarned;

    protected override void Gone()
    {
        if (BalanceManager.Exists)
            BalanceManager.instance.onEarned -= OnEarned;
    }

    void OnEarned(CurrencyId currency, float value)
    {
        if (currency != TokenEventManager.EVENT_CURRENCY || !IsAvailable())
            return;
        // Whoever pays tokens saves them, and the tea with them.
        GetHarvestEvent().Pour((int)value);
        onUpdateProgress.TellEach();
    }

    /// <summary>The prizes of the season that is on.</summary>
    public HarvestEventDTO GetHarvestEvent() =>
        Find(GlobalEventManager.instance.GetEvent()?.event_id) ?? harvest_events[0];

    internal HarvestEventDTO? Find(GlobalEventManager.GlobalEventId? id) =>
        harvest_events.FirstOrDefault(track => track.event_id == id);

    public bool IsAvailable() => TokenEventManager.instance.IsAvailable();

    public bool IsAvailableAndInStage() => TokenEventManager.instance.IsAvailableAndInStage();

    public bool IsSomethingNew() => IsAvailable() && GetHarvestEvent().IsSomethingNew();

    /// <summary>Hands out points while a season is on. They are its tokens.</summary>
    /// <param name="q">How many.</param>
    /// <param name="at">Where they come from, on the screen. Null for those that nobody sees.</param>
    /// <param name="delay">Seconds until they fly.</param>
    /// <param name="canMulti">The season's doubler counts for them.</param>
    /// <param name="tag">For the books.</param>
    /// <param name="isPay">Else somebody has paid them already, and they are only seen.</param>
    public void Harvest(int q, Vector2? at, float delay, bool canMulti, string tag, bool isPay)
    {
        if (q <= 0 || !IsAvailable())
            return;
        if (isPay)
            BalanceManager.instance.AddCurrency(
                TokenEventManager.EVENT_CURRENCY,
                q * (canMulti ? ParticleRewardManager.Multiplier(TokenEventManager.EVENT_CURRENCY) : 1),
                tag,
                update: at is null
            );
        if (at is { } start)
            After(
                delay,
                () => ParticleRewardManager.instance.Emit(TokenEventManager.EVENT_CURRENCY, q, start, tag, pay: false)
            );
    }

    /// <summary>Lets points fly that were paid before.</summary>
    public void HarvestFake(int q, Vector2? at, float delay, bool canMulti, string tag, bool isPay)
    {
        if (q > 0 && at is { } start)
            After(delay, () => ParticleRewardManager.instance.EmitFake(TokenEventManager.EVENT_CURRENCY, start));
    }

    public List<EventPrizeDTO> GetPrizes(int n) => GetPrize(n) is { } prize ? [prize] : [];

    public EventPrizeDTO? GetPrize(int n) =>
        n > 0 && IsAvailable()
            ? new(static card => card.Picture(CurrencyIcons.Of(TokenEventManager.EVENT_CURRENCY), 96), n)
            : null;
}
