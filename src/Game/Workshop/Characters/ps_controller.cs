namespace Kettlorum.Game.Workshop;

/// <summary>
/// Adds effects to a character. Each set of effects has its own points on the body, which are found by name.
/// </summary>
public sealed class ps_controller : Component
{
    /// <summary>The name of each point, the set that uses it, and the index of the effect that appears there.</summary>
    static readonly (string Name, int Set, int Effect)[] points =
    [
        ("particle0", 0, 0),
        ("particle1", 0, 1),
        ("particle2", 0, 2),
        ("particle3", 0, 3),
        ("particle4", 0, 4),
        ("hand_skill_heart", 0, 5),
        ("thunder", 1, 0),
        ("hand_espatula", 1, 1),
        ("particle_electric", 1, 2),
        ("particleCoin", 2, 0),
        ("boots-active1", 3, 0),
        ("flame_boots", 3, 1),
        ("vellmar-fire", 4, 0),
    ];

    public required scriptable_particles sp;

    /// <summary>The point that was found last.</summary>
    public SceneObject? test;

    public List<SetParticles> _setParticles = [];

    /// <summary>The index of the set that <see cref="setAniParticles"/> checked last.</summary>
    public int currentID;

    /// <summary>Finds all points on the body. If one is missing, those after it aren't looked for.</summary>
    public void SetParentAndParticles()
    {
        foreach (var (name, set, effect) in points)
        {
            test = Search(Object, name);
            if (test is null)
            {
                Log.Warn($"{Object.Path} has no child '{name}', so this effect and those after it are missing.");
                return;
            }
            _setParticles[set].parent[effect] = test;
        }
    }

    static SceneObject? Search(SceneObject parent, string name) =>
        parent.Children.FirstOrDefault(child => child.Name == name)
        ?? parent.Children.Select(child => Search(child, name)).FirstOrDefault(static found => found is not null);

    /// <summary>Adds the effects of a set to the character, unless it already has them.</summary>
    public void setAniParticles(string id)
    {
        for (currentID = 0; currentID < _setParticles.Count; currentID++)
        {
            var set = _setParticles[currentID];
            if (set.name != id || set.use)
                continue;
            foreach (var (i, point) in set.parent.Index())
                point?.AddChild(id, sp.ani_particle[currentID].particle[i]);
            set.use = true;
            return;
        }
    }
}

/// <summary>A set of effects, with the points at which they appear.</summary>
/// <param name="name">The name by which the set is selected.</param>
/// <param name="points">The number of points.</param>
public sealed class SetParticles(string name, int points)
{
    public string name { get; } = name;

    /// <summary>The points on the body. Null for each one that wasn't found.</summary>
    public SceneObject?[] parent { get; } = new SceneObject?[points];

    /// <summary>True once the character has these effects.</summary>
    public bool use;
}

/// <summary>The templates of all effects, by set.</summary>
public sealed record scriptable_particles(IReadOnlyList<myParticles> ani_particle);

/// <summary>The templates of the effects in one set.</summary>
public sealed record myParticles(string id, IReadOnlyList<Template> particle);
