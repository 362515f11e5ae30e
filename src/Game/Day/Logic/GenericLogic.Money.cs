namespace Kettlorum.Game.Day;

/// <remarks>
/// Desks, attractions and everything else that earns money for a player call these methods. Subclasses override them to
/// decide what the player gets.
/// </remarks>
public abstract partial class GenericLogic
{
    /// <summary>Returns the seat that counts a player's money, or null if the player doesn't play for money.</summary>
    public virtual GameLogicPlayer? GetLogicPlayer(OmniPlayer omniPlayer) => null;

    /// <summary>Called when an attraction or the wifi has earned something.</summary>
    public virtual void CollectOther(int price, OmniPlayer omniPlayer) { }

    /// <summary>Called when the cook has taken an order. Returns the coins that this earns.</summary>
    /// <param name="id">The number of the guest.</param>
    /// <param name="t">The fraction of the guest's patience that was used up, from 0 to 1.</param>
    public virtual int CollectTakeOrderBonus(int id, float t, OmniPlayer omniPlayer) => 0;

    /// <summary>
    /// Called when the coin on a desk is collected. Its money only counts once it has arrived. Returns the price of the
    /// dishes, the combo bonus and the tip.
    /// </summary>
    /// <param name="completion_list">The ids of the dishes that were served.</param>
    public virtual int[] CollectDesk(int id, string[] completion_list, OmniPlayer omniPlayer, Parameters? pars) => [];

    /// <summary>Called when the coin from a desk has arrived, so that its money counts.</summary>
    public virtual void CommitDesk(OmniPlayer omniPlayer) { }

    /// <summary>
    /// Called when a guest leaves in a rage. If a recorded day is being played back, the player still gets what the
    /// guest paid in the recording.
    /// </summary>
    public virtual void SyncCollectRecorded(int id, OmniPlayer omniPlayer) { }
}
