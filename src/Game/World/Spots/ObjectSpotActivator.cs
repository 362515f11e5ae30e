namespace Kettlorum.Game.World;

/// <summary>Part of the map that comes and goes with the level of a spot.</summary>
public class ObjectSpotActivator : Component
{
    public SpotId id;

    /// <summary>Counts in place of the enumeration, which does not have every spot.</summary>
    public string string_id = "";

    /// <summary>The levels at which what is below this shows. Null for one that decides nothing.</summary>
    public int[]? levels;

    public OmniPlayer? omniPlayer { get; set; }

    public string Id => string_id.Length > 0 ? string_id : $"{id}";

    public virtual void Init()
    {
        if (Restrictions())
            return;
        var isShown = levels?.Contains(Spot?.GetLevel() ?? 0) ?? false;
        foreach (var child in Object.Children)
            child.Active = isShown;
    }

    /// <summary>True: it leaves all as it is.</summary>
    protected virtual bool Restrictions() => levels is null;

    protected SpotDTO? Spot => omniPlayer?.GetSpot(Id);
}

/// <summary>Shows one thing of several, by the level of a spot.</summary>
public sealed class ObjectSpotActivatorMulti : ObjectSpotActivator
{
    public sealed record ActivatorDTO(int level, SceneObject gameObject);

    public List<ActivatorDTO> levels_multi = [];

    public override void Init()
    {
        if (levels is null || Spot is not { } spot)
            return;
        foreach (var choice in levels_multi)
            choice.gameObject.Active = false;
        levels_multi.Find(choice => choice.level == spot.GetLevel())?.gameObject.Active = true;
    }
}
