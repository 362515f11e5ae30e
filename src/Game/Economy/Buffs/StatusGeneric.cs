namespace Kettlorum.Game;

/// <summary>What may befall a thing in a level.</summary>
public sealed class StatusGeneric : Component
{
    public sealed class StatusDTO(StatusId id)
    {
        public StatusId id { get; } = id;
        public bool active;
    }

    readonly Dictionary<StatusId, int> dict_status = [];

    public StatusDTO[] status = [];

    public event Action<StatusDTO>? onStatusChange;

    protected override void Created()
    {
        for (var i = 0; i < status.Length; i++) dict_status.Add(status[i].id, i);
    }

    public StatusDTO? GetStatus(StatusId id) => dict_status.TryGetValue(id, out var i) ? status[i] : null;

    public void SetStatusActive(StatusId id, bool value)
    {
        if (GetStatus(id) is not { } found) return;
        found.active = value;
        onStatusChange.TellEach(found);
    }
}
