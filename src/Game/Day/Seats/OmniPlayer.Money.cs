namespace Kettlorum.Game.Day;

/// <summary>The money on its way from the desks to the player, and how the HUD shows it.</summary>
public partial class OmniPlayer
{
    const float CoinFlightSeconds = .5f;

    /// <summary>The coins in flight, the oldest first.</summary>
    public readonly Queue<SceneObject> coins = [];

    /// <summary>
    /// Lets the coin from a desk fly to the money at the top of the screen. The guest's money counts
    /// when the coin has arrived.
    /// </summary>
    public virtual void CoinCollect(SceneObject coin, Sprite coin_sr)
    {
        coins.Enqueue(coin);
        coin_sr.Layer = "Ui";
        coin_sr.SortOrder = 1;
        // The HUD owns this animation rather than the coin, because the money must be paid even if the coin is
        // destroyed on the way.
        coin.MoveToWorld(HudManager.instance.coin_position, CoinFlightSeconds)
            .OwnedBy(HudManager.instance)
            .Then(OnCoinMove);
    }

    public void OnCoinMove()
    {
        GenericLogic.instance.CommitDesk(this);
        if (coins.TryDequeue(out var coin) && !coin.IsDestroyed)
            coin.Destroy();
        else
            MyLogger.LogError("Coin Collect: coin is null");
        CustomerManager.instance.GetConsumerCommander(consumer_tag_id)?.ByeCustomer();
        HudManager.instance.blob_coin?.PulseBlob();
        SoundManager.instance.PlayFx("coin-cash");
    }

    public virtual void SetMoney(int money_game) => HudManager.instance.SetMoney(money_game);

    public virtual void UpdateMoney(int money_game)
    {
        HudManager.instance.UpdateMoney(money_game);
        (HudManager.Current as HudManagerVS)?.SetLeadScore(money_game, this);
    }

    /// <summary>Shows how many guests are still to be served.</summary>
    public virtual void UpdateCustomers()
    {
        if (GenericLogic.instance.FindTracker("attend-customers") is { } guests)
            HudManager.instance.UpdateCustomers(guests.target - guests.current);
    }

    public virtual void UpdateCombo(int combo, Vector2 poke_position)
    {
        HudManager.instance.UpdateCombo(combo, poke_position);
        TrackCombo(combo);
    }

    public virtual void UpdateComboTime(float ntime) => HudManager.instance.UpdateComboTime(ntime);
}
