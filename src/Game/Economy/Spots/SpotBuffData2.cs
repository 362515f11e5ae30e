namespace Kettlorum.Game.Economy;

/// <summary>
/// The data of a spot that isn't an object on the floor, but gives the whole cafe a buff. There is a different buff for
/// each level.
/// </summary>
public sealed class SpotBuffData2 : Component
{
    public BuffId[] buff_ids = [];

    public BuffId GetBuffId(int level) => GenericUtils.GetAtIndexOrLastAvailable(buff_ids, level, BuffId.None);
}
