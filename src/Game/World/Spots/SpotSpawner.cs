namespace Kettlorum.Game.World;

/// <summary>The models of a cafe's spots by ID and upgrade level, and those of its dishes.</summary>
public sealed class SpotSpawner : Component
{
    /// <param name="fabs">
    /// The models by upgrade level, starting with level 0. Level 0 means that nothing is built, so it may have no
    /// model.
    /// </param>
    public sealed record SpotSpawnerDTO2(string Id, IReadOnlyList<Template?> fabs)
    {
        /// <summary>
        /// Returns the model for an upgrade level. For levels above the last one, that's the last model. Attractions
        /// also use the last model for levels below 0.
        /// </summary>
        public Template? GetFab(int level) =>
            fabs.Count == 0 || level < 0 && !GameConfig.OverrideArcade(Id) ? null
            : level < 0 || level >= fabs.Count ? fabs[^1]
            : fabs[level];
    }

    /// <summary>Additional models of a spot, which are in other places on the map.</summary>
    /// <param name="levels">The extra models for each upgrade level.</param>
    public sealed record ExtraSpotSpawnerDTO2(string Id, IReadOnlyList<Resources> levels);

    public sealed record Resources(params IReadOnlyList<Template> resources);

    public List<SpotSpawnerDTO2> spots2 = [];
    public List<ExtraSpotSpawnerDTO2> extra_spots2 = [];

    Dictionary<string, SpotSpawnerDTO2> dict_spots = [];
    Dictionary<string, ExtraSpotSpawnerDTO2> dict_extra_spots = [];

    /// <summary>
    /// Prepares the models to be found by their IDs. If two have the same ID, there's a mistake in the content, and
    /// this throws an exception.
    /// </summary>
    public void Init()
    {
        dict_spots = spots2.ToDictionary(spot => spot.Id);
        dict_extra_spots = extra_spots2.ToDictionary(spot => spot.Id);
    }

    public Template? GetSpot(string Id, int level) => dict_spots.GetValueOrDefault(Id)?.GetFab(level);

    public Template? GetExtraSpot(string Id, int level, int index) =>
        dict_extra_spots.GetValueOrDefault(Id)?.levels.ElementAtOrDefault(level)?.resources.ElementAtOrDefault(index);
}
