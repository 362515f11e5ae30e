namespace Kettlorum.Game.Economy;

/// <summary>
/// The data of something that has no place on the floor, but gives the whole cafe a buff, which depends on its level.
/// </summary>
public sealed class SpotBuffData2 : Component
{
    public BuffId[] buff_ids = [];

    public BuffId GetBuffId(int level) => GenericUtils.GetAtIndexOrLastAvailable(buff_ids, level, BuffId.None);
}
