using System.Xml;
using System.Xml.Linq;

namespace Kettlorum.Engine;

/// <summary>
/// The contents of art/people: the people, their animations, and the clothes that they can wear. Read on first use.
/// </summary>
public static class Puppets
{
    const string RigFile = "people/rig.xml";
    const string MotionFile = "people/motion.xml";
    const string WardrobeFile = "people/wardrobe.xml";

    static readonly Lazy<Body> body = new(static () => new(Read(RigFile)));
    static readonly Lazy<Dictionary<string, Motion>> motions = new(static () =>
        Engine.Motion.ReadAll(Read(MotionFile))
    );
    static readonly Lazy<Dictionary<string, WardrobeItem>> wardrobe = new(static () =>
        ReadWardrobe(Read(WardrobeFile))
    );

    /// <summary>The date of each file when it was last read. If it's different now, the file has changed.</summary>
    static readonly Dictionary<string, DateTime> writeTimes = [];

    public static Rig Front => body.Value.Front;
    public static Rig Back => body.Value.Back;

    public static IReadOnlyCollection<Person> People => body.Value.People.Values;
    public static IReadOnlyCollection<Motion> Motions => motions.Value.Values;
    public static IReadOnlyCollection<WardrobeItem> Wardrobe => wardrobe.Value.Values;

    /// <summary>
    /// Increases whenever a file was reloaded, so that puppets notice that they have to update their clothes.
    /// </summary>
    internal static int Edition { get; private set; }

    public static Person Person(string name) =>
        body.Value.People.GetValueOrDefault(name) ?? throw new ArgumentException($"rig.xml has no person '{name}'.");

    /// <summary>An animation by name, for a puppet or for a state of an animator.</summary>
    public static Motion Motion(string name) =>
        motions.Value.GetValueOrDefault(name) ?? throw new ArgumentException($"motion.xml has no clip '{name}'.");

    internal static WardrobeItem? Item(string id) => wardrobe.Value.GetValueOrDefault(id);

    /// <summary>
    /// Reloads all files that have changed since they were read. People who are already on the screen are updated
    /// immediately. If a file can't be read, perhaps because it's still being written, the next call tries again.
    /// </summary>
    /// <returns>The names of the reloaded files.</returns>
    public static IReadOnlyCollection<string> ReloadChanged()
    {
        var changed = writeTimes.Keys.Where(static file => writeTimes[file] != WrittenAt(file)).ToList();
        return [.. changed.Where(TryReload)];
    }

    static bool TryReload(string file)
    {
        try
        {
            var writtenAt = WrittenAt(file);
            var xml = XElement.Load(Content.PathOf($"art/{file}"));
            switch (file)
            {
                case RigFile:
                    body.Value.UpdateFrom(new(xml));
                    break;
                case MotionFile:
                    UpdateInPlace(
                        motions.Value,
                        Engine.Motion.ReadAll(xml),
                        static (old, motion) => old.UpdateFrom(motion)
                    );
                    break;
                case WardrobeFile:
                    UpdateInPlace(wardrobe.Value, ReadWardrobe(xml), static (old, item) => old.UpdateFrom(item));
                    break;
            }
            writeTimes[file] = writtenAt;
            Edition++;
            return true;
        }
        catch (Exception exception)
            when (exception
                    is XmlException
                        or IOException
                        or InvalidDataException
                        or FormatException
                        or ArgumentException
            )
        {
            Log.WarnOnce($"'{file}' cannot be reloaded, so the previous version stays in use: {exception.Message}");
            return false;
        }
    }

    /// <summary>
    /// Updates the existing objects instead of replacing them, because other code keeps references to them.
    /// </summary>
    static void UpdateInPlace<T>(Dictionary<string, T> current, Dictionary<string, T> loaded, Action<T, T> update)
    {
        foreach (var (name, item) in loaded)
            if (!current.TryAdd(name, item))
                update(current[name], item);
    }

    static Dictionary<string, WardrobeItem> ReadWardrobe(XElement file) =>
        file.Elements("item").Select(static item => new WardrobeItem(item)).ToDictionary(static item => item.Id);

    static XElement Read(string file)
    {
        writeTimes[file] = WrittenAt(file);
        return Content.Xml($"art/{file}");
    }

    static DateTime WrittenAt(string file) => File.GetLastWriteTimeUtc(Content.PathOf($"art/{file}"));

    /// <summary>The contents of rig.xml.</summary>
    sealed class Body(XElement file)
    {
        internal Rig Front { get; private set; } =
            new(file.Element("front") ?? throw new InvalidDataException("rig.xml has no element 'front'."));
        internal Rig Back { get; private set; } =
            new(file.Element("back") ?? throw new InvalidDataException("rig.xml has no element 'back'."));
        internal Dictionary<string, Person> People { get; } =
            file.Elements("who").Select(static person => new Person(person)).ToDictionary(static person => person.Name);

        internal void UpdateFrom(Body other)
        {
            foreach (var person in other.People.Values)
                if (Array.Find(person.Outfit, static id => Item(id) is null) is { } missing)
                    throw new InvalidDataException(
                        $"{person.Name} wears '{missing}', which wardrobe.xml does not have."
                    );
            Front = other.Front;
            Back = other.Back;
            Puppets.UpdateInPlace(People, other.People, static (old, person) => old.UpdateFrom(person));
        }
    }
}
