namespace Kettlorum.Game.Machines;

/// <summary>An attraction. Guests use it and pay for it without needing the cook.</summary>
public abstract class Servicer : ObjectPoke
{
    /// <summary>The price from the attraction's data, at its current level. A guest pays half of it.</summary>
    public int price { get; private set; }

    /// <summary>The prize that the player sometimes gets instead of a guest's coins.</summary>
    CurrencySTO prize;

    /// <summary>Decides at random whether the player gets a prize instead of coins.</summary>
    RandomBox prize_box = new(0, 0);

    ServicerSpotData? data;

    /// <summary>How many more prizes the player can get here today.</summary>
    int max_prize = 5;

    /// <summary>The position at which the earnings appear, relative to the attraction.</summary>
    public Vector2 collect_position;

    /// <summary>The upgrade level of the attraction's spot.</summary>
    protected int Level => Owner.GetSpot(Spot.Id)?.GetLevel() ?? 0;

    ObjectSpot Spot => Object.GetRequired<ObjectSpot.ObjectSpotChild>().spot;

    protected override void Started()
    {
        base.Started();
        data =
            Spot.fab_data?.Get<ServicerSpotData>()
            ?? throw new InvalidDataException(
                $"{this}: the spot '{Spot.Id}' has no ServicerSpotData, so there is no price."
            );
        price = data.GetPrice(Level);
        prize = data.prize;
        prize_box = NewPrizeBox();
    }

    RandomBox NewPrizeBox() => data is null ? prize_box : new(data.pick_yes, data.pick_total);

    /// <summary>Called when a guest has finished playing. Gives the player coins or, sometimes, a prize.</summary>
    public void Collect()
    {
        if (prize_box.Pick() && max_prize > 0)
            GivePrize();
        else
            Pay(price / 2);
    }

    void GivePrize()
    {
        max_prize--;
        prize_box = NewPrizeBox();
        if (prize.currency_id == CurrencyId.Gems)
            ShowGain(EffectId.MoneyGems, (int)prize.value, "coin-show");
        else if (prize.currency_id == CurrencyId.Ingredients)
            ShowGain(EffectId.MoneySupplies, (int)prize.value, "collect-particle-ing");
        // In a duel, the player doesn't get the prizes of the rival's attractions.
        if (!Owner.CanChivos())
            return;
        // The prize is saved immediately. The player has seen it appear, so they keep it even if they lose the day.
        BalanceManager.instance.AddCurrency(prize.currency_id, prize.value, TrackingAnalManager.SOURCE_FREE);
        SaveManager.instance.Save(saveCloud: false, "arcade prize");
    }

    void Pay(int money)
    {
        Owner.AddToStat("coin_arcade", money);
        GenericLogic.instance.CollectOther(money, Owner);
        // Coins that are paid after the end of the day don't count, so they aren't shown either.
        if (GenericLogic.instance is not GameLogicSeats { is_game_over: true })
            ShowGain(EffectId.Money, money, "coin-charge");
    }

    void ShowGain(EffectId effect, int amount, string sound)
    {
        EffectsManager.instance.AddEffectWithParameters(
            effect,
            new Parameters().AddInt("money", amount),
            Object.WorldPosition + collect_position
        );
        SoundManager.instance.PlayFx(sound);
    }
}
