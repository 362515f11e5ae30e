namespace Kettlorum.Game.Day;

/// <summary>Finds the commander for each kind of guest.</summary>
public sealed class CustomerManager : OnePerScene<CustomerManager>
{
    public CustomerCommander[] arr_commanders = [];

    /// <summary>The commanders, by the tag of the guests that they direct.</summary>
    readonly Dictionary<string, CustomerCommander> dict_commanders = [];

    protected override void Created()
    {
        foreach (var commander in arr_commanders)
            dict_commanders.Add(commander.tag_id, commander);
    }

    /// <summary>
    /// Passes a new guest to the commander for this kind of guest, which tells the guest where to go.
    /// </summary>
    public void GiveMeOrder(Customer c) => GetCommander(c.Object.Tag)?.GiveMeOrder(c);

    public CustomerCommander? GetCommander(string tag) => dict_commanders.GetValueOrDefault(tag);

    /// <param name="tag">A player's <see cref="OmniPlayer.consumer_tag_id"/>.</param>
    public ConsumerCommander? GetConsumerCommander(string tag) => GetCommander(tag) as ConsumerCommander;
}
