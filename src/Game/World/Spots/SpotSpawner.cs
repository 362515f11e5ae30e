namespace Kettlorum.Game.World;

/// <summary>Finds the models of a cafe's spots by ID and upgrade level.</summary>
public sealed class SpotSpawner : Component
{
    /// <param name="fabs">
    /// The models by upgrade level, beginning with level 0. The first one may be null, because nothing is built at
    /// level 0.
    /// </param>
    public sealed record SpotSpawnerDTO2(string Id, IReadOnlyList<Template?> fabs)
    {
        /// <summary>
        /// Returns the model for an upgrade level, or null. If the level is higher than that of the last model, returns
        /// the last model. For attractions, it also returns the last model if the level is below 0.
        /// </summary>
        public Template? GetFab(int level) =>
            fabs.Count == 0 || level < 0 && !GameConfig.OverrideArcade(Id) ? null
            : level < 0 || level >= fabs.Count ? fabs[^1]
            : fabs[level];
    }

    /// <summary>Additional models of a spot. Each of them stands in a place of its own.</summary>
    /// <param name="levels">The additional models for each upgrade level, beginning with level 0.</param>
    public sealed record ExtraSpotSpawnerDTO2(string Id, IReadOnlyList<Resources> levels);

    public sealed record Resources(params IReadOnlyList<Template> resources);

    public List<SpotSpawnerDTO2> spots2 = [];
    public List<ExtraSpotSpawnerDTO2> extra_spots2 = [];

    Dictionary<string, SpotSpawnerDTO2> dict_spots = [];
    Dictionary<string, ExtraSpotSpawnerDTO2> dict_extra_spots = [];

    /// <summary>
    /// Has to be called before models can be found by their IDs. Throws an exception if two spots have the same ID,
    /// which is a mistake in the content.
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
