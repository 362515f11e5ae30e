namespace Kettlorum.Game.Day;

/// <summary>
/// The buffs that each player has in the day to come. They are collected while it is prepared; the things of the day then put them on.
/// </summary>
public sealed class GlobalBuffManager : OnePerGame<GlobalBuffManager>
{
    public sealed class GlobalBuffDTO(OmniPlayer omniPlayer)
    {
        public OmniPlayer omniPlayer { get; } = omniPlayer;
        public List<BuffId> active_buffs { get; } = [];
    }

    /// <summary>Whoever is not here has none.</summary>
    readonly List<GlobalBuffDTO> globalBuffs = [];

    public GlobalBuffDTO? FindGlobalBuff(OmniPlayer player) => globalBuffs.Find(one => one.omniPlayer == player);

    public void Add(BuffId id, OmniPlayer player)
    {
        if (FindGlobalBuff(player) is not { } found)
            globalBuffs.Add(found = new(player));
        if (!found.active_buffs.Contains(id))
            found.active_buffs.Add(id);
    }

    public void Remove(BuffId id, OmniPlayer player) => FindGlobalBuff(player)?.active_buffs.Remove(id);

    public void RemoveAll() => globalBuffs.Clear();

    public List<BuffId> GetActiveBuffs(OmniPlayer player) => FindGlobalBuff(player)?.active_buffs ?? [];
}
