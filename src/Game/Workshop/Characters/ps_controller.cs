namespace Kettlorum.Game.Workshop;

/// <summary>Hangs effects on a figure: each set has its points on the body, which are found by their names.</summary>
public sealed class ps_controller : Component
{
    /// <summary>What the points are called, for which set, and which effect of it they get.</summary>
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

    /// <summary>The set that was looked at last.</summary>
    public int currentID;

    /// <summary>Finds all points. A body that lacks one has none of those that come after it either.</summary>
    public void SetParentAndParticles()
    {
        foreach (var (name, set, effect) in points)
        {
            test = Search(Object, name);
            if (test is null)
            {
                Log.Warn($"{Object.Path} has no '{name}' for effects to hang on.");
                return;
            }
            _setParticles[set].parent[effect] = test;
        }
    }

    static SceneObject? Search(SceneObject below, string name) =>
        below.Children.FirstOrDefault(child => child.Name == name)
        ?? below.Children.Select(child => Search(child, name)).FirstOrDefault(static found => found is not null);

    /// <summary>Hangs up the effects of a set, once.</summary>
    public void setAniParticles(string id)
    {
        for (currentID = 0; currentID < _setParticles.Count; currentID++)
        {
            var set = _setParticles[currentID];
            if (set.name != id || set.use)
                continue;
            foreach (var (i, point) in set.parent.Index())
                point?.Child(id, sp.ani_particle[currentID].particle[i]);
            set.use = true;
            return;
        }
    }
}

/// <summary>Effects that come together, and where they hang.</summary>
/// <param name="name">By which they are asked for.</param>
/// <param name="points">How many they are.</param>
public sealed class SetParticles(string name, int points)
{
    public string name { get; } = name;

    /// <summary>Null for a point that the body lacks.</summary>
    public SceneObject?[] parent { get; } = new SceneObject?[points];

    /// <summary>They hang there already.</summary>
    public bool use;
}

/// <summary>The effects of each set.</summary>
public sealed record scriptable_particles(IReadOnlyList<myParticles> ani_particle);

/// <inheritdoc cref="scriptable_particles"/>
public sealed record myParticles(string id, IReadOnlyList<Template> particle);
