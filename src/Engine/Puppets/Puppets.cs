using System.Xml.Linq;

namespace Kettlorum.Engine;

/// <summary>What the folder art/people knows: who there is, how they move and what they can wear. Read once, on first use.</summary>
public static class Puppets
{
    static readonly Lazy<XElement> rig = new(static () => Read("rig"));
    static readonly Lazy<Dictionary<string, Person>> people = new(static () => rig.Value.Elements("who").Select(static who => new Person(who)).ToDictionary(static who => who.Name));
    static readonly Lazy<Dictionary<string, Motion>> motions = new(static () => Engine.Motion.ReadAll(Read("motion")));
    static readonly Lazy<Dictionary<string, WardrobeItem>> wardrobe = new(static () => Read("wardrobe").Elements("item").Select(static item => new WardrobeItem(item)).ToDictionary(static item => item.Id));
    static readonly Lazy<Rig> front = new(static () => new(rig.Value.Element("front")!)), back = new(static () => new(rig.Value.Element("back")!));

    public static Rig Front => front.Value;
    public static Rig Back => back.Value;

    public static IReadOnlyCollection<Person> People => people.Value.Values;
    public static IReadOnlyCollection<Motion> Motions => motions.Value.Values;
    public static IReadOnlyCollection<WardrobeItem> Wardrobe => wardrobe.Value.Values;

    public static Person Person(string name) => people.Value.GetValueOrDefault(name) ?? throw new ArgumentException($"rig.xml knows nobody called '{name}'.");

    /// <summary>To be played by a puppet, or by an animator's state.</summary>
    public static Motion Motion(string name) => motions.Value.GetValueOrDefault(name) ?? throw new ArgumentException($"motion.xml has no clip '{name}'.");

    internal static WardrobeItem? Item(string id) => wardrobe.Value.GetValueOrDefault(id);

    static XElement Read(string name) => Content.Xml($"art/people/{name}.xml");
}
