namespace Kettlorum.Game.Day;

/// <summary>
/// The buffs that each player has on the coming day. They are collected while the day is prepared. In the level, each
/// <see cref="GlobalBuffPlacer"/> applies them to its object.
/// </summary>
public sealed class GlobalBuffManager : OnePerGame<GlobalBuffManager>
{
    public sealed class GlobalBuffDTO(OmniPlayer omniPlayer)
    {
        public OmniPlayer omniPlayer { get; } = omniPlayer;
        public List<BuffId> active_buffs { get; } = [];
    }

    /// <summary>Players who aren't in this list have no buffs.</summary>
    readonly List<GlobalBuffDTO> globalBuffs = [];

    public GlobalBuffDTO? FindGlobalBuff(OmniPlayer player) => globalBuffs.Find(buff => buff.omniPlayer == player);

    public void Add(BuffId id, OmniPlayer player)
    {
        if (FindGlobalBuff(player) is not { } found)
        {
            found = new(player);
            globalBuffs.Add(found);
        }
        if (!found.active_buffs.Contains(id))
            found.active_buffs.Add(id);
    }

    public void Remove(BuffId id, OmniPlayer player) => FindGlobalBuff(player)?.active_buffs.Remove(id);

    public void RemoveAll() => globalBuffs.Clear();

    public List<BuffId> GetActiveBuffs(OmniPlayer player) => FindGlobalBuff(player)?.active_buffs ?? [];
}
