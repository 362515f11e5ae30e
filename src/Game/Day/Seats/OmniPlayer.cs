namespace Kettlorum.Game.Day;

/// <summary>
/// One player of a level, be it the human, a bot or a recording. All that stands in the level reports to the player it belongs to, and to
/// nobody else: so the same cafe is run by whoever sits down. This is the human; the others change what they do otherwise.
/// </summary>
/// <remarks>It outlives scenes: it is prepared in one, plays in the next, and its results are read in a third.</remarks>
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

    /// <summary>The human in a day of his own.</summary>
    public static OmniPlayer Human => human.Value;

    /// <summary>Players are told apart by it.</summary>
    public string name = "";

    /// <summary>The name by which others know him.</summary>
    public string user_name = "";

    /// <summary>The cook wears what this pool of <see cref="PlaceholderManager2"/> holds.</summary>
    public string outfit_pool_id = "";

    /// <summary>The tag of the commander who looks after the player's guests.</summary>
    public string consumer_tag_id = "";

    /// <summary>What the names of all things of the second seat end with.</summary>
    public string spot_suffix = "";

    public StorageMode storage_mode;

    /// <summary>Product ids: what guests may order, and what the kitchen may make.</summary>
    public List<string> menu_for_sale = [];
    public List<string> menu_for_kitchen = [];

    public List<string> MenuForSale => menu_for_sale;
    public List<string> MenuForKitchen => menu_for_kitchen;
}
