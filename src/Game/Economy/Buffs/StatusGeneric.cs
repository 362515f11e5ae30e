namespace Kettlorum.Game.Economy;

/// <summary>The statuses that an object in a level can have, such as being wet.</summary>
public sealed class StatusGeneric : Component
{
    public sealed class StatusDTO(StatusId id)
    {
        public StatusId id { get; } = id;
        public bool active;
    }

    readonly Dictionary<StatusId, StatusDTO> dict_status = [];

    public StatusDTO[] status = [];

    public event Action<StatusDTO>? onStatusChange;

    protected override void Created()
    {
        foreach (var entry in status)
            dict_status.Add(entry.id, entry);
    }

    public StatusDTO? GetStatus(StatusId id) => dict_status.GetValueOrDefault(id);

    public void SetStatusActive(StatusId id, bool value)
    {
        if (GetStatus(id) is not { } found)
            return;
        found.active = value;
        onStatusChange.Raise(found);
    }
}
