namespace Kettlorum.Game.World;

/// <summary>What the spots of a cafe look like and do on the floor, by id and level. Dishes have their models here too.</summary>
public sealed class SpotSpawner : Component
{
    /// <param name="fabs">One a level, from level 0 on. What is level 0 is not built, and may have none.</param>
    public sealed record SpotSpawnerDTO2(string Id, IReadOnlyList<Template?> fabs)
    {
        /// <summary>Beyond the last level, the last; an attraction has no lower limit either.</summary>
        public Template? GetFab(int level) =>
            fabs.Count == 0 || level < 0 && !GameConfig.OverrideArcade(Id) ? null
            : level < 0 || level >= fabs.Count ? fabs[^1]
            : fabs[level];
    }

    /// <summary>Things that stand elsewhere and come with a spot.</summary>
    /// <param name="levels">What comes with each level.</param>
    public sealed record ExtraSpotSpawnerDTO2(string Id, IReadOnlyList<Resources> levels);

    public sealed record Resources(params IReadOnlyList<Template> resources);

    public List<SpotSpawnerDTO2> spots2 = [];
    public List<ExtraSpotSpawnerDTO2> extra_spots2 = [];

    Dictionary<string, SpotSpawnerDTO2> dict_spots = [];
    Dictionary<string, ExtraSpotSpawnerDTO2> dict_extra_spots = [];

    /// <summary>Learns the ids. Two of the same are a mistake in the content.</summary>
    public void Init() =>
        (dict_spots, dict_extra_spots) = (
            spots2.ToDictionary(spot => spot.Id),
            extra_spots2.ToDictionary(spot => spot.Id)
        );

    public Template? GetSpot(string Id, int level) => dict_spots.GetValueOrDefault(Id)?.GetFab(level);

    public Template? GetExtraSpot(string Id, int level, int index) =>
        dict_extra_spots.GetValueOrDefault(Id)?.levels.ElementAtOrDefault(level)?.resources.ElementAtOrDefault(index);
}
