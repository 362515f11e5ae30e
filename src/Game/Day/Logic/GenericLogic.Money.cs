namespace Kettlorum.Game.Day;

/// <remarks>Where all that stands in a level reports what it earns for its player. The kind of day decides what that is worth.</remarks>
public abstract partial class GenericLogic
{
    /// <summary>Where a player's money is counted; null when he does not play for money.</summary>
    public virtual GameLogicPlayer? GetLogicPlayer(OmniPlayer omniPlayer) => null;

    /// <summary>An attraction or the wifi has earned something.</summary>
    public virtual void CollectOther(int price, OmniPlayer omniPlayer) { }

    /// <summary>The cook has asked a guest. Gives back the coins that brings.</summary>
    /// <param name="id">Which guest.</param>
    /// <param name="t">How much of his patience was used up, from 0 to 1.</param>
    public virtual int CollectTakeOrderBonus(int id, float t, OmniPlayer omniPlayer) => 0;

    /// <summary>A desk's coin is taken. Its money counts when it has arrived. Gives back what was sold for, the combo's bonus and the tip.</summary>
    /// <param name="completion_list">The dishes.</param>
    public virtual int[] CollectDesk(int id, string[] completion_list, OmniPlayer omniPlayer, Parameters? pars) => [];

    /// <summary>A desk's coin has arrived: its money counts.</summary>
    public virtual void CommitDesk(OmniPlayer omniPlayer) { }

    /// <summary>A guest leaves in a rage. In a recorded day he may have paid.</summary>
    public virtual void SyncCollectRecorded(int id, OmniPlayer omniPlayer) { }
}
