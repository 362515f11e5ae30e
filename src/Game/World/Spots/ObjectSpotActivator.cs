namespace Kettlorum.Game.World;

/// <summary>Shows the children of its object only at certain upgrade levels of a spot.</summary>
public class ObjectSpotActivator : Component
{
    public SpotId id;

    /// <summary>
    /// The ID of the spot. If it's empty, <see cref="id"/> is used instead. New spots only have this ID, because the
    /// enumeration doesn't contain them.
    /// </summary>
    public string string_id = "";

    /// <summary>
    /// The upgrade levels at which the children are visible. If null, this component changes nothing.
    /// </summary>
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

    /// <summary>Returns true if the children must not be changed.</summary>
    protected virtual bool Restrictions() => levels is null;

    protected SpotDTO? Spot => omniPlayer?.GetSpot(Id);
}

/// <summary>Shows one of several objects, depending on the upgrade level of a spot.</summary>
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
