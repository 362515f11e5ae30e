namespace Kettlorum.Game;

/// <summary>
/// The buffs that each player has in the day to come. They are collected while it is prepared; the things of the day then put them on.
/// </summary>
public sealed class GlobalBuffManager : OnePerGame<GlobalBuffManager>
{
    public sealed class GlobalBuffDTO(OmniPlayer omniPlayer)
    {
        public OmniPlayer omniPlayer { get; } = omniPlayer;
        public List<BuffId> active_buffs = [];
    }

    /// <summary>Players are told apart by their names.</summary>
    readonly Dictionary<string, GlobalBuffDTO> dict_globalBuffs = [];

    /// <summary>Whoever is not here never has any.</summary>
    public List<GlobalBuffDTO> globalBuffs = [.. OmniPlayer.All.Select(static player => new GlobalBuffDTO(player))];

    protected override void FirstCreated()
    {
        foreach (var player in globalBuffs) dict_globalBuffs.Add(player.omniPlayer.name, player);
    }

    public GlobalBuffDTO? FindGlobalBuff(OmniPlayer player) => dict_globalBuffs.GetValueOrDefault(player.name);

    public void Add(BuffId id, OmniPlayer player)
    {
        if (FindGlobalBuff(player) is { active_buffs: var active } && !active.Contains(id)) active.Add(id);
    }

    public void Remove(BuffId id, OmniPlayer player) => FindGlobalBuff(player)?.active_buffs.Remove(id);

    public void RemoveAll() => globalBuffs.ForEach(static player => player.active_buffs.Clear());

    public List<BuffId> GetActiveBuffs(OmniPlayer player) => FindGlobalBuff(player)?.active_buffs ?? [];
}
