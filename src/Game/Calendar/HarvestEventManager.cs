namespace Kettlorum.Game.Calendar;

/// <summary>
/// Manages the cups of each season. All tokens earned during a season fill its cups, and spending tokens doesn't empty
/// them. Each full cup holds one prize for everybody and one for players who own the pass.
/// </summary>
public sealed partial class HarvestEventManager : OnePerGame<HarvestEventManager>
{
    /// <param name="fab_prize">Builds the icon.</param>
    /// <param name="value">The number of tokens.</param>
    public sealed record EventPrizeDTO(Template fab_prize, int value);

    /// <summary>Raised when tokens have been added to the cups.</summary>
    public event Action? onUpdateProgress;

    public IReadOnlyList<HarvestEventDTO> harvest_events { get; } =
    [.. YearCalendar.Read().Seasons.Select(static season => new HarvestEventDTO(season))];

    protected override void InstanceCreated() => BalanceManager.instance.onEarned += OnEarned;

    protected override void InstanceDestroyed()
    {
        if (BalanceManager.Exists)
            BalanceManager.instance.onEarned -= OnEarned;
    }

    void OnEarned(CurrencyId currency, float value)
    {
        if (currency != TokenEventManager.EVENT_CURRENCY || !IsAvailable())
            return;
        // Not saved here, because the code that pays out the tokens saves the balance and the cups together.
        GetHarvestEvent().AddWithoutSaving((int)value);
        onUpdateProgress.Raise();
    }

    /// <summary>The cups of the current season, or of the first in the calendar if there is none.</summary>
    public HarvestEventDTO GetHarvestEvent() =>
        Find(GlobalEventManager.instance.GetEvent()?.event_id) ?? harvest_events[0];

    internal HarvestEventDTO? Find(GlobalEventManager.GlobalEventId? id) =>
        harvest_events.FirstOrDefault(cups => cups.event_id == id);

    public bool IsAvailable() => TokenEventManager.instance.IsAvailable();

    public bool IsAvailableAndInStage() => TokenEventManager.instance.IsAvailableAndInStage();

    public bool IsSomethingNew() => IsAvailable() && GetHarvestEvent().IsSomethingNew();

    /// <summary>Gives the player tokens while a season is on, and shows them flying to the balance.</summary>
    /// <param name="q">The number of tokens.</param>
    /// <param name="at">The point on the screen that the tokens fly from, or null to show nothing.</param>
    /// <param name="delay">Seconds until the tokens fly.</param>
    /// <param name="canMulti">If true, the amount is doubled while tokens count double.</param>
    /// <param name="tag">The source of the tokens, for analytics.</param>
    /// <param name="isPay">If false, the tokens were already paid, and are only shown flying.</param>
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

    /// <summary>Shows tokens flying to the balance without adding any. The player must already have got them.</summary>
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
