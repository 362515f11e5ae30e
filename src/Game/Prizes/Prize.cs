namespace Kettlorum.Game.Prizes;

/// <summary>
/// Something that a player can win or buy. It knows how it is given, what its card looks like and what of it flies. Whoever hands it out
/// gives it first, and saves in the same frame; what the player sees after that only shows what he has.
/// </summary>
/// <remarks>To write one, derive from this, next to the others in Prizes/Kinds.</remarks>
public abstract class Prize
{
    bool isGiven;

    /// <summary>The same from elsewhere, on the same card. The books tell them apart.</summary>
    Prize? rest;

    /// <summary>What a bar counts when it has flown there. Null for what no bar counts, and when it has flown.</summary>
    internal CurrencySTO? Flying { get; private protected set; }

    /// <summary>What it comes out of.</summary>
    internal virtual PrizeVessel Vessel => PrizeVessel.Chest;

    /// <summary>The best of them come out last.</summary>
    internal virtual int Rank => 0;

    /// <summary>How rare it is. White for what anybody can have.</summary>
    internal virtual OutfitManager.RarityId Rarity => OutfitManager.RarityId.White;

    /// <summary>Whether it is seen without a popup, too: <see cref="Fly"/>.</summary>
    internal virtual bool FliesAlone => false;

    /// <summary>Clothes want to be looked at.</summary>
    internal virtual bool IsLarge => false;

    /// <summary>Whether its card is worth a cheer.</summary>
    internal virtual bool IsBigDeal => false;

    /// <summary>Heard when its card turns over.</summary>
    internal virtual string Sound => "ui-chest-prize-open";

    /// <summary>What a sum of any currency is: not all that has a <see cref="CurrencyId"/> lies in the wallet.</summary>
    /// <param name="sum">Its tag tells the books where it comes from.</param>
    /// <param name="subTag">Where exactly.</param>
    public static IEnumerable<Prize> Of(CurrencySTO sum, string subTag = "") =>
        sum.currency_id switch
        {
            _ when sum.value == 0 => [],
            CurrencyId.GachaSpin => [new PopupClaimGachaSpinPrize(new((int)sum.value, sum.tag), subTag)],
            CurrencyId.IngredientsUnlimit =>
            [
                new PopupClaimUnlimitedPrize(BalanceManager.Min_to_UnlimitedRefillId((int)sum.value), sum.tag),
            ],
            CurrencyId.Spices => IngredientManager
                .instance.GetRandomStock((int)sum.value)
                .Select(piece => new PopupClaimSpeciesPrize(piece, sum.tag)),
            CurrencyId.Powerups => PowerUpManager
                .instance.GetRandomStock((int)sum.value, sum.tag)
                .Select(static piece => new PopupClaimPowerUpPrize(piece)),
            _ => [new PopupClaimCurrencyPrize(sum, subTag)],
        };

    /// <summary>Both prizes in one. Null when they are not alike. Only before they are given.</summary>
    internal Prize? With(Prize more)
    {
        if (!IsLike(more))
            return null;
        if (more.rest is null && WithMoreFromThere(more) is { } sum)
        {
            sum.rest = rest;
            return sum;
        }
        var both = (Prize)MemberwiseClone();
        both.rest = rest?.With(more) ?? more;
        return both;
    }

    /// <summary>Whether it is some of the same, wherever it comes from.</summary>
    private protected virtual bool IsLike(Prize other) => false;

    /// <summary>Both in one, for the books, too. Null when those want to know that they come from two places.</summary>
    /// <param name="more">Some of the same.</param>
    private protected virtual Prize? WithMoreFromThere(Prize more) => null;

    /// <summary>How many there are, where that counts.</summary>
    private protected virtual float Amount => 0;

    /// <summary>How many the player reads on the card.</summary>
    private protected float Total => Amount + (rest?.Total ?? 0);

    /// <summary>Makes it the player's, once, however often it is asked.</summary>
    public void Give()
    {
        if (isGiven)
            return;
        isGiven = true;
        Credit();
        rest?.Give();
    }

    /// <summary>Somebody has given it already. It only wants to be seen.</summary>
    internal void MarkGiven() => isGiven = true;

    /// <summary>Gives it. A bar must not count it before it has flown there: that is <see cref="Flying"/>.</summary>
    private protected abstract void Credit();

    /// <summary>What the player gets for something that he has already.</summary>
    private protected static CurrencySTO ForSpare =>
        new(CurrencyId.TicketsDecos, 20, TrackingAnalManager.SOURCE_DUPE_REFUND);

    /// <summary>What has come in place of the thing. Null for whoever had none yet.</summary>
    internal CurrencySTO? Refunded { get; private set; }

    private protected void Refund(CurrencySTO sum)
    {
        if (sum.value <= 0)
            return;
        BalanceManager.instance.AddCurrency(sum.currency_id, sum.value, sum.tag, update: false);
        Refunded = Flying = sum;
    }

    /// <summary>Fills its card. By then it is given.</summary>
    internal abstract void Draw(PrizeCard card);

    /// <summary>The player sees it fly to where it is counted.</summary>
    /// <param name="from">On the screen.</param>
    public virtual void Fly(Vector2 from)
    {
        Give();
        if (Flying is not { } money)
            return;
        Flying = null;
        ParticleRewardManager.instance.Emit(money.currency_id, money.value, from, money.tag, pay: false);
        rest?.Fly(from);
    }

    /// <summary>The player takes its card.</summary>
    internal virtual void Take(SceneObject card)
    {
        if (Flying is not null)
            Fly(card.WorldPosition);
    }

    /// <summary>Nobody has seen it fly, or ever will. Its bar counts it all the same.</summary>
    public void Settle()
    {
        if (!isGiven || Flying is not { } money || !BalanceManager.Exists)
            return;
        Flying = null;
        BalanceManager.instance.UpdateCurrency(money.currency_id);
        rest?.Settle();
    }

    /// <summary>The books name all places that it comes from.</summary>
    private protected static string Both(string subTag, string other) => subTag == other ? subTag : $"{subTag},{other}";

    private protected static string Plus(float amount) => $"+{Numbers.Say(amount)}";
}

/// <summary>What prizes come out of, in the order in which these are opened.</summary>
enum PrizeVessel
{
    Chest,

    /// <summary>A capsule for each turn.</summary>
    Capsule,

    Crate,
}
