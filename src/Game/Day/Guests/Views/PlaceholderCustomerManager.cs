namespace Kettlorum.Game.Day;

/// <summary>The possible hair and skin colours of guests, from content/guest_looks.json.</summary>
public sealed class PlaceholderCustomerManager : OnePerGame<PlaceholderCustomerManager>
{
    /// <param name="Hairs">Hair colours, by name.</param>
    /// <param name="Skins">Skin colours.</param>
    /// <param name="HairsBanned">The names of hair colours that don't go with some suits.</param>
    /// <param name="SuitsForBan">The suits that <paramref name="HairsBanned"/> don't go with.</param>
    sealed record Looks(
        OrderedDictionary<string, string> Hairs,
        string[] Skins,
        string[] HairsBanned,
        string[] SuitsForBan
    );

    readonly Looks looks = Content.Table<Looks>("guest_looks.json");

    /// <summary>Picks random colours for a guest in this suit, in the format of <see cref="Puppet.Colours"/>.</summary>
    public string GetPack(string suit_id)
    {
        var hairs = looks.SuitsForBan.Contains(suit_id)
            ? [.. looks.Hairs.Where(hair => !looks.HairsBanned.Contains(hair.Key))]
            : looks.Hairs.ToArray();
        return $"hair:{hairs[Chance.Shared.Next(hairs.Length)].Value} skin:{looks.Skins[Chance.Shared.Next(looks.Skins.Length)]}";
    }
}

/// <summary>Gives a guest random hair and skin colours.</summary>
public sealed class PlaceholderCustomerAttacher(string suit_id) : Component
{
    string pack = "";

    protected override void Created()
    {
        // The guest's front and back view share the same colours.
        pack =
            Object
                .Parent?.All<PlaceholderCustomerAttacher>()
                .Select(static side => side.pack)
                .FirstOrDefault(static pack => pack.Length > 0)
            ?? PlaceholderCustomerManager.instance.GetPack(suit_id);
        Object.GetRequired<Puppet>().Colours = pack;
    }
}
