namespace Kettlorum.Game.Machines;

/// <summary>An attraction: guests use it by themselves, and pay without being asked.</summary>
public abstract class Servicer : ObjectPoke
{
    /// <summary>The price of two plays at its level.</summary>
    public int price { get; private set; }

    /// <summary>What a play may pay in place of coins.</summary>
    CurrencySTO prize;

    /// <summary>Whether it does.</summary>
    RandomBox prize_box = new(0, 0);

    ServicerSpotData? data;

    /// <summary>How many more prizes there are today.</summary>
    int max_prize = 5;

    /// <summary>Where its earnings rise, seen from its place.</summary>
    public Vector2 collect_position;

    /// <summary>The level of its spot.</summary>
    protected int Level => Owner.GetSpot(Spot.Id)?.GetLevel() ?? 0;

    ObjectSpot Spot => Object.Need<ObjectSpot.ObjectSpotChild>().spot;

    protected override void Started()
    {
        base.Started();
        data =
            Spot.fab_data?.Get<ServicerSpotData>()
            ?? throw new InvalidDataException($"{this}: the spot '{Spot.Id}' does not say what it earns.");
        price = data.GetPrice(Level);
        prize = data.prize;
        prize_box = NewPrizeBox();
    }

    RandomBox NewPrizeBox() => data is null ? prize_box : new(data.pick_yes, data.pick_total);

    /// <summary>A play is over and pays.</summary>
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
            Tell(EffectId.MoneyGems, (int)prize.value, "coin-show");
        else if (prize.currency_id == CurrencyId.Ingredients)
            Tell(EffectId.MoneySupplies, (int)prize.value, "collect-particle-ing");
        // A rival's attraction earns nothing for the player.
        if (!Owner.CanChivos())
            return;
        // What he saw rise is his, however the day ends.
        BalanceManager.instance.AddCurrency(prize.currency_id, prize.value, TrackingAnalManager.SOURCE_FREE);
        SaveManager.instance.Save(saveCloud: false, "arcade prize");
    }

    void Pay(int money)
    {
        Owner.AddToStat("coin_arcade", money);
        GenericLogic.instance.CollectOther(money, Owner);
        // Nobody reads of coins that he will not get.
        if (GenericLogic.instance is not GameLogicSeats { is_game_over: true })
            Tell(EffectId.Money, money, "coin-charge");
    }

    void Tell(EffectId effect, int amount, string sound)
    {
        EffectsManager.instance.AddEffectWithParameters(
            effect,
            new Parameters().AddInt("money", amount),
            Object.WorldPosition + collect_position
        );
        SoundManager.instance.PlayFx(sound);
    }
}
