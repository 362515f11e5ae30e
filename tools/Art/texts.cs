using System.Xml.Linq;

namespace Kettlorum.Tools;

/// <summary>
/// Reads alternative texts in the attributes of a drawing. Inside an "each" element, an attribute "a|b|c" has one text
/// for each of the element's values. If an "if-" attribute limits the values, there is one text for each value that is
/// left.
/// </summary>
static class Texts
{
    /// <summary>The name of the attribute that an "each" varies, and its values.</summary>
    internal static (string Name, string[] Values) Of(XElement each)
    {
        var variable = each.Attributes().Single(static one => !one.Name.LocalName.StartsWith("if-"));
        return (variable.Name.LocalName, variable.Value.Split(' '));
    }

    /// <summary>
    /// The text for one of the values of an "each", or null if the attribute has no texts for this "each".
    /// </summary>
    internal static string? For(string value, XElement each, XAttribute attribute)
    {
        if (!attribute.Value.Contains('|'))
            return null;
        var ((name, values), (owner, texts)) = (Of(each), Split(attribute));
        return (owner ?? name) == name && Left(attribute, name, values, texts.Length) is { } left
            ? texts[left.IndexOf(value)]
            : null;
    }

    /// <summary>
    /// Finds attributes whose texts fit several "each" elements, such as three texts for three dishes and three levels,
    /// and those whose texts fit none.
    /// </summary>
    internal static IEnumerable<string> FindProblems(XElement source) =>
        from attribute in source.Descendants().Attributes()
        where attribute.Value.Contains('|')
        let split = Split(attribute)
        let owners = Around(attribute)
            .ToList()
            .FindAll(each =>
                (split.Owner ?? each.Name) == each.Name
                && Left(attribute, each.Name, each.Values, split.Texts.Length) is not null
            )
        where owners.Count != 1
        select $"{attribute} is {(owners.Count == 0 ? "for no \"each\"" : $"for {string.Join(" or ", owners.Select(static each => each.Name))}: write \"{owners[0].Name}:...\"")}";

    /// <summary>
    /// Splits an attribute into its texts. In "dish:a|b|c", the name says to which "each" they belong.
    /// </summary>
    static (string? Owner, string[] Texts) Split(XAttribute attribute)
    {
        var owner = Around(attribute)
            .Select(static each => each.Name)
            .FirstOrDefault(name => attribute.Value.StartsWith(name + ":"));
        return (owner, attribute.Value[(owner is null ? 0 : owner.Length + 1)..].Split('|'));
    }

    static IEnumerable<(string Name, string[] Values)> Around(XAttribute attribute) =>
        attribute.Parent!.Ancestors().Where(static one => one.Name.LocalName == "each").Select(Of);

    /// <summary>
    /// The values to which the texts belong, in the same order, or null if there are too many or too few texts.
    /// </summary>
    static string[]? Left(XAttribute attribute, string name, string[] values, int texts)
    {
        var own = ((string?)attribute.Parent!.AncestorsAndSelf().Attributes("if-" + name).FirstOrDefault())?.Split(' ');
        return texts == values.Length ? values
            : texts == own?.Length ? own
            : null;
    }
}
