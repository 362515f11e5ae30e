namespace Kettlorum.Game.Online;

/// <remarks>Replays a recorded day, and handles deviations from it.</remarks>
public sealed partial class OmniPlayerVS
{
    const string FinalStats = "cust_attended,coin_sale,coin_combo,coin_tip";

    public override void GameRun()
    {
        CustomerPatienceDecayRate = 1;
        gameplayStorage.OnGameRun();
    }

    public override void GameUpdate(float dt)
    {
        if (IsReading)
            gameplayStorage.TryPlayNextEvent(PlayEvent);
    }

    void PlayEvent(string name, bool isClick, int intValue, float floatValue)
    {
        if (name == "_pu")
        {
            PowerUpIngameManager.instance?.OnExternalClick(this, intValue);
            return;
        }
        if (WorldIso.instance.GetPoke(name) is not { } target)
            return;
        if (!isClick && target is ISwipeable coin)
        {
            coin.OnSwipe();
            return;
        }
        var parameters = new Parameters().AddInt("errand", 1);
        if (intValue == 1)
            parameters.AddInt("tko", 1);
        if (floatValue > 0)
            parameters.AddFloat("pat", floatValue);
        PlayerManager.instance.TapForAnother(target, parameters);
    }

    // A replay isn't recorded again.
    public override void OnPokeClick(string name, Parameters? papapa) { }

    public override void OnSlotCollect(string name) { }

    public override void OnPowerUpClick(int slot) { }

    public override void OnGuestInLine(int customer_id, int line) { }

    public override void OnTakeOrderCollect(int customer_id, int takeorder_money) { }

    public override void OnDeskCollect(int customer_id, int order_money) { }

    /// <summary>Returns what a guest paid in the recording. Guests who aren't in it paid nothing.</summary>
    public override GameplayStorage.GameplayCollect? GetRecordedCollect(int customer_id) =>
        IsReading ? gameplayStorage.GetCollect(customer_id) ?? new(customer_id, 0, 0) : null;

    public override int? GetRecordedLine(int customer_id) =>
        IsReading ? gameplayStorage.GetGuestLine(customer_id) : null;

    public override GameplayStorage.GameplayPoke? PeekNextRecordedPoke(string objectPoke) =>
        IsReading && gameplayStorage.PeekNextPoke() is { } next && next.ObjectPoke == objectPoke ? next : null;

    internal override bool HasRecordedErrand(string objectPoke, int after) =>
        IsReading && gameplayStorage.PeekPoke(after)?.ObjectPoke == objectPoke;

    /// <summary>
    /// Called when the cook has used something. Compares it, and what the cook holds, with the recording.
    /// </summary>
    public override void OnPoke(
        string objectPoke,
        ProductCarryManager playerCarry,
        string macState,
        bool macLock,
        float macProdDT
    )
    {
        if (!IsReading)
            return;
        if (gameplayStorage.DequeueNextPoke() is not { } recorded)
        {
            CountDeviation("Run out of next pokes!", isFault: false);
            return;
        }
        if (objectPoke != recorded.ObjectPoke)
            CountDeviation($"ObjectPokes do not match! - This: {objectPoke} - Og: {recorded.ObjectPoke}");
        if (macState != recorded.MacState)
            CountDeviation($"Machine states do not match! - This: {macState} - Og: {recorded.MacState}");
        if (macLock != recorded.MacLock)
            CountDeviation($"Machine locks do not match! - This: {macLock} - Og: {recorded.MacLock}");
        if (!recorded.IgnoreCarry)
            CompareHands(playerCarry, recorded.PlayerCarry);
    }

    void CompareHands(ProductCarryManager carry, string[] recorded)
    {
        var held = Array.ConvertAll(carry.PeekProducts(), static product => product.Id);
        if (held.SequenceEqual(recorded))
            return;
        if (held.Length != recorded.Length)
            CountDeviation($"Occupied hands do not match! - This: {held.Length} - Og: {recorded.Length}");
        else
            for (var i = 0; i < held.Length; i++)
                if (held[i] != recorded[i])
                    CountDeviation($"Hand_{i} does not match! - This: {held[i]} - Og: {recorded[i]}");
        ResyncHands(carry, recorded);
    }

    void ResyncHands(ProductCarryManager carry, string[] recorded)
    {
        carry.UngrabAll();
        foreach (var id in recorded)
            carry.GrabProduct(new(id, ProductLooks.Of(GetProduct(id))));
    }

    static void CountDeviation(string message, bool isFault = true)
    {
        if (isFault)
            FAULTS++;
        MyLogger.LogError(message);
    }

    public override void GameClose(
        StageId stage_id,
        int _money_game,
        int _money_gems_game,
        int _money_supplies_game,
        float _time_game
    )
    {
        seed = 0;
        bot_difficulty = "0";
        money_game = _money_game;
        money_gems_game = _money_gems_game;
        money_supplies_game = _money_supplies_game;
        VSReport();
        if (IsReading)
        {
            gameplayStorage.GetFinalStats(out var guests, out var sales, out var combos, out var tips);
            foreach (var (stat, value) in FinalStats.Split(',').Zip([guests, sales, combos, tips]))
                SetStat(stat, value);
        }
        gameplayStorage = new();
        storage_mode = StorageMode.None;
    }

    /// <summary>Does nothing. A report on how the replay went could be written here.</summary>
    public void VSReport() { }

    /// <summary>Called when the human player has given up. The rival keeps what they have earned so far.</summary>
    public override void OnP1Surrender()
    {
        gameplayStorage.StoreFinalStats(
            GetStat("cust_attended"),
            GetStat("coin_sale"),
            GetStat("coin_combo"),
            GetStat("coin_tip")
        );
        GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: false);
    }

    public override void OnP2Surrender()
    {
        gameplayStorage.StoreFinalStats(0, 0, 0, 0);
        GenericLogic.instance.GetLogicPlayer(this)?.GameClose(forfeit: true);
    }
}
