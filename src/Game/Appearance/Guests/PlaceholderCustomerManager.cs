namespace Kettlorum.Game.Appearance;

/// <summary>What hair and skin guests can have: content/guest_looks.json.</summary>
public sealed class PlaceholderCustomerManager : OnePerGame<PlaceholderCustomerManager>
{
    /// <param name="Hairs">Colours by name.</param>
    /// <param name="Skins">Colours.</param>
    /// <param name="HairsBanned">Names of those that some guests never have.</param>
    /// <param name="SuitsForBan">Those guests.</param>
    sealed record Looks(
        OrderedDictionary<string, string> Hairs,
        string[] Skins,
        string[] HairsBanned,
        string[] SuitsForBan
    );

    readonly Looks looks = Content.Table<Looks>("guest_looks.json");

    /// <summary>Draws a look for a guest in this suit, in the words of <see cref="Puppet.Colours"/>.</summary>
    public string GetPack(string suit_id)
    {
        var hairs = looks.SuitsForBan.Contains(suit_id)
            ? [.. looks.Hairs.Where(hair => !looks.HairsBanned.Contains(hair.Key))]
            : looks.Hairs.ToArray();
        return $"hair:{hairs[Chance.Shared.Next(hairs.Length)].Value} skin:{looks.Skins[Chance.Shared.Next(looks.Skins.Length)]}";
    }
}

/// <summary>Gives a guest hair and skin of his own.</summary>
/// <param name="suit_id">What he wears.</param>
public sealed class PlaceholderCustomerAttacher(string suit_id) : Component
{
    string pack = "";

    protected override void Created()
    {
        // From behind he is still the same.
        pack =
            Object
                .Parent?.All<PlaceholderCustomerAttacher>()
                .Select(static side => side.pack)
                .FirstOrDefault(static pack => pack.Length > 0)
            ?? PlaceholderCustomerManager.instance.GetPack(suit_id);
        Object.Need<Puppet>().Colours = pack;
    }
}
