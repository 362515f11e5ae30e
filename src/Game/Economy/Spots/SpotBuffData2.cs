namespace Kettlorum.Game.Economy;

/// <summary>A spot that stands nowhere and helps everywhere: its level is worth a buff.</summary>
public sealed class SpotBuffData2 : Component
{
    public BuffId[] buff_ids = [];

    public BuffId GetBuffId(int level) => GenericUtils.GetAtIndexOrLastAvailable(buff_ids, level, BuffId.None);
}
