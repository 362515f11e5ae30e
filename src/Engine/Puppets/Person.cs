using System.Xml.Linq;

namespace Kettlorum.Engine;

/// <summary>A person from rig.xml, with their build and their usual clothes.</summary>
public sealed class Person
{
    internal Person(XElement element)
    {
        Name = (string)element.Attribute("name")!;
        Size = (float?)element.Attribute("size") ?? 1;
        Tall = (float?)element.Attribute("tall") ?? 0;
        Wide = (float?)element.Attribute("wide") ?? 1;
        Cafe = (string?)element.Attribute("cafe");
        Outfit = Words(element.Attribute("outfit"));
        Wear = Words(element.Attribute("wear"));
        Colours = Words(element.Attribute("colours"));
    }

    /// <summary>Updates the person after rig.xml has changed.</summary>
    internal void UpdateFrom(Person other)
    {
        Size = other.Size;
        Tall = other.Tall;
        Wide = other.Wide;
        Cafe = other.Cafe;
        Outfit = other.Outfit;
        Wear = other.Wear;
        Colours = other.Colours;
    }

    public string Name { get; }

    /// <summary>The scale of the whole body: 1 for most people, less for a child.</summary>
    public float Size { get; private set; }

    /// <summary>The only cafe that this person visits. Null for people who visit all of them.</summary>
    public string? Cafe { get; private set; }

    /// <summary>Extra length of the legs, in units.</summary>
    internal float Tall { get; private set; }

    internal float Wide { get; private set; }
    internal string[] Outfit { get; private set; }
    internal string[] Wear { get; private set; }
    internal string[] Colours { get; private set; }

    internal static string[] Words(XAttribute? list) =>
        ((string?)list ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
}

/// <summary>
/// Something that a person can wear. They wear only one item of each kind, such as one suit and one hat.
/// </summary>
public sealed class WardrobeItem
{
    internal WardrobeItem(XElement item)
    {
        Id = (string)item.Attribute("id")!;
        Name = (string)item.Attribute("name")!;
        Kind = Id.Split('-') is [_, var kind, _]
            ? kind
            : throw new InvalidDataException($"wardrobe.xml: the id '{Id}' does not have the form boy-hat-01.");
        Wear = Person.Words(item.Attribute("wear"));
        Colours = Person.Words(item.Attribute("colours"));
    }

    /// <summary>Updates the item after wardrobe.xml has changed.</summary>
    internal void UpdateFrom(WardrobeItem other)
    {
        Name = other.Name;
        Wear = other.Wear;
        Colours = other.Colours;
    }

    /// <summary>Such as "boy-hat-01", where "hat" is the kind.</summary>
    public string Id { get; }

    public string Name { get; private set; }
    public string Kind { get; }
    internal string[] Wear { get; private set; }
    internal string[] Colours { get; private set; }
}
