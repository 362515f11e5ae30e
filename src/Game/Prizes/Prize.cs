namespace Kettlorum.Game.Prizes;

/// <summary>
/// Something that a player can win or buy. It defines how the player gets it, what its card looks like and what flies
/// to the balance bars. Give the prize before you show it, and save in the same frame: all animations only show the
/// player what they already have.
/// </summary>
/// <remarks>To add a kind of prize, derive a class from this one, next to the others in Prizes/Kinds.</remarks>
public abstract class Prize
{
    bool isGiven;

    /// <summary>
    /// The same kind of prize from another source, or null. It's shown on the same card, but kept separate, because
    /// analytics distinguish the sources.
    /// </summary>
    Prize? fromOtherSources;

    /// <summary>
    /// The amount that still has to fly to its balance bar. Null if no bar shows it, or once it has flown.
    /// </summary>
    internal CurrencySTO? Flying { get; private protected set; }

    /// <summary>The container that the prize comes out of.</summary>
    internal virtual PrizeVessel Vessel => PrizeVessel.Chest;

    /// <summary>Determines the order of the cards: those with the highest rank come out last.</summary>
    internal virtual int Rank => 0;

    /// <summary>How rare the prize is. White means that everyone can have it.</summary>
    internal virtual OutfitManager.RarityId Rarity => OutfitManager.RarityId.White;

    /// <summary>True if the prize can be shown without a popup, see <see cref="Fly"/>.</summary>
    internal virtual bool FliesAlone => false;

    /// <summary>
    /// True if the prize needs a large card, such as clothes, which the player wants to look at closely.
    /// </summary>
    internal virtual bool IsLarge => false;

    /// <summary>True if the prize is special enough for a cheer when its card turns over.</summary>
    internal virtual bool IsBigDeal => false;

    /// <summary>The sound that is played when the card turns over.</summary>
    internal virtual string Sound => "ui-chest-prize-open";

    /// <summary>
    /// Turns an amount of any currency into prizes. Some values of <see cref="CurrencyId"/> don't stand for money in
    /// the wallet, but for spices, power-ups or free turns.
    /// </summary>
    /// <param name="amount">The amount. Its tag is the source for analytics.</param>
    /// <param name="subTag">A more precise source for analytics.</param>
    public static IEnumerable<Prize> Of(CurrencySTO amount, string subTag = "") =>
        amount.currency_id switch
        {
            _ when amount.value == 0 => [],
            CurrencyId.GachaSpin => [new PopupClaimGachaSpinPrize(new((int)amount.value, amount.tag), subTag)],
            CurrencyId.IngredientsUnlimit =>
            [
                new PopupClaimUnlimitedPrize(BalanceManager.Min_to_UnlimitedRefillId((int)amount.value), amount.tag),
            ],
            CurrencyId.Spices => IngredientManager
                .instance.GetRandomStock((int)amount.value)
                .Select(piece => new PopupClaimSpeciesPrize(piece, amount.tag)),
            CurrencyId.Powerups => PowerUpManager
                .instance.GetRandomStock((int)amount.value, amount.tag)
                .Select(static piece => new PopupClaimPowerUpPrize(piece)),
            _ => [new PopupClaimCurrencyPrize(amount, subTag)],
        };

    /// <summary>
    /// Combines two prizes into one. Returns null if they aren't of the same kind. Must be called before either is
    /// given, because the combined prize can only be given as a whole.
    /// </summary>
    internal Prize? CombineWith(Prize prize)
    {
        if (!IsLike(prize))
            return null;
        if (prize.fromOtherSources is null && CombineWithSameSource(prize) is { } merged)
        {
            merged.fromOtherSources = fromOtherSources;
            return merged;
        }
        var combined = (Prize)MemberwiseClone();
        combined.fromOtherSources = fromOtherSources?.CombineWith(prize) ?? prize;
        return combined;
    }

    /// <summary>Returns true if the other prize is of the same kind, even if it comes from another source.</summary>
    private protected virtual bool IsLike(Prize other) => false;

    /// <summary>
    /// Combines two prizes of the same kind. Returns null if they come from different sources and analytics have to
    /// distinguish these.
    /// </summary>
    private protected virtual Prize? CombineWithSameSource(Prize prize) => null;

    /// <summary>The quantity, or 0 for prizes that have none.</summary>
    private protected virtual float Amount => 0;

    /// <summary>The quantity on the card, from all sources together.</summary>
    private protected float Total => Amount + (fromOtherSources?.Total ?? 0);

    /// <summary>Gives the player the prize. Further calls do nothing.</summary>
    public void Give()
    {
        if (isGiven)
            return;
        isGiven = true;
        Credit();
        fromOtherSources?.Give();
    }

    /// <summary>
    /// Gives the player the prize. If that throws an exception, logs it and returns false. Use this for several prizes
    /// at once, so that a mistake in one of them doesn't cost the player the others.
    /// </summary>
    internal bool TryGive()
    {
        try
        {
            Give();
            return true;
        }
        catch (Exception exception)
        {
            Log.Error($"{GetType().Name} can't be given to the player, so it's skipped", exception);
            return false;
        }
    }

    /// <summary>Marks the prize as given, if the player already has it and it only has to be shown.</summary>
    internal void MarkGiven() => isGiven = true;

    /// <summary>
    /// Adds the prize to what the player owns. Must not update a bar: the bar changes when <see cref="Flying"/> arrives
    /// there.
    /// </summary>
    private protected abstract void Credit();

    /// <summary>What the player gets instead of something that they already have.</summary>
    private protected static CurrencySTO DuplicateRefund =>
        new(CurrencyId.TicketsDecos, 20, TrackingAnalManager.SOURCE_DUPE_REFUND);

    /// <summary>What the player got because they already had the thing, or null if it was new to them.</summary>
    internal CurrencySTO? Refunded { get; private set; }

    private protected void Refund(CurrencySTO amount)
    {
        if (amount.value <= 0)
            return;
        BalanceManager.instance.AddCurrency(amount.currency_id, amount.value, amount.tag, update: false);
        Refunded = Flying = amount;
    }

    /// <summary>Draws the prize on its card. By then, the player already has the prize.</summary>
    internal abstract void Draw(PrizeCard card);

    /// <summary>
    /// Gives the player the prize, if they don't have it yet, and shows it flying to the bar that counts it.
    /// </summary>
    /// <param name="from">The starting point, on the screen.</param>
    public virtual void Fly(Vector2 from)
    {
        Give();
        if (Flying is not { } money)
            return;
        Flying = null;
        ParticleRewardManager.instance.Emit(money.currency_id, money.value, from, money.tag, pay: false);
        fromOtherSources?.Fly(from);
    }

    /// <summary>Called when the player takes the card.</summary>
    internal virtual void OnTaken(SceneObject card)
    {
        if (Flying is not null)
            Fly(card.WorldPosition);
    }

    /// <summary>Updates the balance bar without an animation, unless the prize has already flown there.</summary>
    public void UpdateBarAtOnce()
    {
        if (!isGiven || Flying is not { } money || !BalanceManager.Exists)
            return;
        Flying = null;
        BalanceManager.instance.UpdateCurrency(money.currency_id);
        fromOtherSources?.UpdateBarAtOnce();
    }

    /// <summary>Lists the two sources for analytics, or only one if they're the same.</summary>
    private protected static string JoinSubTags(string subTag, string other) =>
        subTag == other ? subTag : $"{subTag},{other}";

    private protected static string Plus(float amount) => $"+{Numbers.Format(amount)}";
}

/// <summary>The containers that prizes come out of, in the order in which the player opens them.</summary>
enum PrizeVessel
{
    Chest,

    /// <summary>Holds a single prize.</summary>
    Capsule,

    Crate,
}
