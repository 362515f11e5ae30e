namespace Kettlorum.Game.Day;

/// <summary>Money on its way from the desks to the player, and what he sees of it.</summary>
public partial class OmniPlayer
{
    const float CoinFlightSeconds = .5f;

    /// <summary>Those in the air, the oldest first.</summary>
    public readonly Queue<SceneObject> coins = [];

    /// <summary>Sends a desk's coin to the money at the top. The guest has paid when it is there.</summary>
    public virtual void CoinCollect(SceneObject coin, Sprite coin_sr)
    {
        coins.Enqueue(coin);
        coin_sr.Layer = "Ui";
        coin_sr.SortOrder = 1;
        // On the money's side: a coin that is lost on the way must still be paid.
        coin.MoveToWorld(HudManager.instance.coin_position, CoinFlightSeconds)
            .OwnedBy(HudManager.instance)
            .Then(OnCoinMove);
    }

    public void OnCoinMove()
    {
        GenericLogic.instance.CommitDesk(this);
        if (coins.TryDequeue(out var coin) && !coin.IsGone)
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

    /// <summary>How many guests are still to be served.</summary>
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
