namespace Kettlorum.Game.Minigames;

/// <remarks>This part handles free turns.</remarks>
public sealed partial class GachaManager
{
    /// <param name="tag">Where they come from, for analytics.</param>
    public readonly record struct GachaSpinPrizeDTO(int freeSpins, string tag);

    readonly Saved<int> free_spins = new("gacha_free_spins", 0);

    /// <summary>
    /// The number of free turns on each day of a week. The key is the number of the day, from 1 to 7. Remote
    /// configuration chooses between two such sets.
    /// </summary>
    readonly Dictionary<int, int> dict_daily_spins = [];

    public IReadOnlyDictionary<int, int> DailySpins => dict_daily_spins;

    public int Free_spins => free_spins.Value;

    /// <param name="q">The number of free turns.</param>
    /// <param name="tag">Where they come from, for analytics.</param>
    /// <param name="subTag">More detail on where they come from.</param>
    public void AddFreeSpins(int q, string tag, string subTag = "")
    {
        SetFreeSpins(free_spins.Value + q);
        TrackingAnalManager.Instance.RegisterEarnVC(CurrencyId.GachaSpin, q, tag, subTag);
    }

    public void ConsumeFreeSpin()
    {
        SetFreeSpins(Math.Max(free_spins.Value - 1, 0));
        SaveManager.instance.Save(saveCloud: false, "gacha-spin");
        TrackingAnalManager.Instance.RegisterSpendVC(
            "spin",
            [new(CurrencyId.GachaSpin, 1)],
            TrackingAnalManager.SINK_GACHA
        );
    }

    void SetFreeSpins(int count)
    {
        free_spins.Value = count;
        ButtonGacha.instance?.ToggleNotification(count > 0);
        ButtonGacha.instance_scene?.ToggleNotification(count > 0);
    }

    void OnRemoteUpdate()
    {
        int[] spins =
            Tracking.instance.GetRemoteValue("gacha_dailyb_type") == "b"
                ? [1, 2, 3, 4, 5, 6, 7]
                : [1, 2, 2, 3, 3, 3, 4];
        for (var day = 1; day <= spins.Length; day++)
            dict_daily_spins[day] = spins[day - 1];
    }
}
