namespace Kettlorum.Game;

/// <summary>What is counted during a day. It can be read until the next one is prepared.</summary>
public partial class OmniPlayer
{
    private protected Dictionary<string, int> dict_stats = [];

    public void ClearStats() => dict_stats.Clear();
    public int GetStat(string tag) => dict_stats.GetValueOrDefault(tag);
    public void SetStat(string tag, int value) => dict_stats[tag] = value;
    public void AddToStat(string tag, int add) => SetStat(tag, GetStat(tag) + add);
}
