namespace Kettlorum.Game.Day;

/// <remarks>Adds each player's earnings to their seat. After the end of the day, nobody earns anything.</remarks>
public abstract partial class GameLogicSeats
{
    /// <summary>Returns the seat that counts this player's earnings, or null if the player has none.</summary>
    public override GameLogicPlayer? GetLogicPlayer(OmniPlayer omniPlayer) =>
        logicPlayers.Find(logicPlayer => logicPlayer.omniPlayer.consumer_tag_id == omniPlayer.consumer_tag_id);

    public override int[] CollectDesk(int id, string[] completion_list, OmniPlayer omniPlayer, Parameters? pars)
    {
        var amounts = GetLogicPlayer(omniPlayer)?.CollectDesk(id, completion_list, pars) ?? [0, 0, 0];
        // After the end of the day no amounts are shown, because the player doesn't get them.
        return is_game_over ? [] : amounts;
    }

    public override void CommitDesk(OmniPlayer omniPlayer) => GetLogicPlayer(omniPlayer)?.CommitDesk(is_game_over);

    public override void CollectOther(int price, OmniPlayer omniPlayer) => OpenSeat(omniPlayer)?.CollectOther(price);

    public void CollectGems(int price, OmniPlayer omniPlayer) => OpenSeat(omniPlayer)?.CollectGems(price);

    public void CollectSupplies(int price, OmniPlayer omniPlayer) => OpenSeat(omniPlayer)?.CollectSupplies(price);

    public override int CollectTakeOrderBonus(int id, float t, OmniPlayer omniPlayer) =>
        OpenSeat(omniPlayer)?.CollectTakeOrderBonus(id, t) ?? 0;

    /// <summary>
    /// Unlike the other methods here, this also pays after the end of the day, so that a recorded player gets all the
    /// money in the recording.
    /// </summary>
    public override void SyncCollectRecorded(int id, OmniPlayer omniPlayer) =>
        GetLogicPlayer(omniPlayer)?.SyncCollectRecorded(id);

    /// <summary>Returns the player's seat, or null if the day is over and nothing can be earned any more.</summary>
    GameLogicPlayer? OpenSeat(OmniPlayer omniPlayer) => is_game_over ? null : GetLogicPlayer(omniPlayer);

    protected override void OnUpdateCombo(ComboId id, int combo, Vector2 poke_position) =>
        logicPlayers.ForEach(logicPlayer => logicPlayer.OnUpdateCombo(id, combo, poke_position));

    protected override void OnUpdateComboTime(ComboId id, float ntime)
    {
        // Called in every frame, so a loop is used instead of a lambda, which would create garbage.
        foreach (var logicPlayer in logicPlayers)
            logicPlayer.OnUpdateComboTime(id, ntime);
    }
}
