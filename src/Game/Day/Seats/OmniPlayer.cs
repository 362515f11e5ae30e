namespace Kettlorum.Game.Day;

/// <summary>
/// One player of a level: the human player, a bot or a recording. Every object in the level reports to the player who
/// owns it, and to nobody else, so the same cafe works for all of them. This class is the human player. Subclasses
/// override what the other players do differently.
/// </summary>
/// <remarks>
/// An instance outlives scenes. It is prepared in one scene, plays in the next, and its results are read in a third.
/// </remarks>
public partial class OmniPlayer
{
    static readonly PerGame<OmniPlayer> human = new(static () =>
        new()
        {
            name = "Player",
            outfit_pool_id = "player",
            consumer_tag_id = TagConfig.CUSTOMER_CONSUMER,
            storage_mode = StorageMode.Write,
        }
    );

    /// <summary>The player at this computer.</summary>
    public static OmniPlayer Human => human.Value;

    /// <summary>Identifies the player.</summary>
    public string name = "";

    /// <summary>The name that other players see.</summary>
    public string user_name = "";

    /// <summary>The pool of <see cref="PlaceholderManager2"/> that contains the cook's clothes.</summary>
    public string outfit_pool_id = "";

    /// <summary>The tag of the player's guests, by which their <see cref="ConsumerCommander"/> is found.</summary>
    public string consumer_tag_id = "";

    /// <summary>
    /// The suffix of the names of all objects that belong to the second seat. Empty for the first seat.
    /// </summary>
    public string spot_suffix = "";

    public StorageMode storage_mode;

    /// <summary>The ids of the dishes that guests may order.</summary>
    public List<string> menu_for_sale = [];

    /// <summary>The ids of the dishes that the kitchen may make.</summary>
    public List<string> menu_for_kitchen = [];

    public List<string> MenuForSale => menu_for_sale;
    public List<string> MenuForKitchen => menu_for_kitchen;
}
