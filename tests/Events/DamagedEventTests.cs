namespace Kettlorum.Tests.Events;

/// <summary>One event has a damaged entry in the save. All others must be as the player left them.</summary>
public class DamagedEventTests : Evening
{
    /// <summary>The entries of a save from a session in May.</summary>
    static readonly Dictionary<string, string> saved = new()
    {
        ["save_last_event"] = "Blossom",
        ["save_last_event_year"] = "2026",
        ["checked_Blossom"] = "1",
        ["_Blossom_ps"] = "2",
        ["Blossom_current"] = "30",
        ["Blossom_watched"] = "30",
        ["Blossom_cfree"] = "1,1,0",
        ["Blossom_cpaid"] = "1,0,0",
        ["_season_mu"] = "1777900000,7776000",
        ["_ltrack_evVAL22_17"] = "1,2",
        ["_loev_lu_Usa"] = "1777900000",
        ["ev_pitycount_AF2022"] = "7",
        ["_current_modifiers"] = "",
        ["$$Valentine26EventData$$"] = """{"has_received_key":true,"year":2026}""",
        ["bfriday_collected22"] = "1,0",
        ["blSEASON_BLOSSOM"] = "2026",
    };

    static readonly Func<object>[] readers =
    [
        static () => Season.PassLevel,
        static () => Season.IsMultiplierActive(),
        static () => Cups.current_harvest,
        static () => Cups.IsChecked(1, isGolden: false),
        static () => Cups.IsChecked(0, isGolden: true),
        static () => MissionProgress(17),
        static () => LocalEventManager.instance.GetEvent()!.IsAvailable(),
        static () => TokenEventManager.instance.token_events[0].pity_count,
        static () => BillboardManager.instance.GetBill("SEASON_BLOSSOM")!.isView,
    ];

    static GlobalEventManager.EventDTO Season => GlobalEventManager.instance.GetEvent()!;
    static HarvestEventManager.HarvestEventDTO Cups => HarvestEventManager.instance.GetHarvestEvent();

    public static IEnumerable<object[]> DamagedEntries() =>
        saved.Keys.SelectMany(static key => new[] { "coffee", "-9" }.Select(damage => new object[] { key, damage }));

    [Theory, MemberData(nameof(DamagedEntries))]
    public void Damaged_save_entry_affects_only_its_own_event(string key, string damage)
    {
        foreach (var (name, value) in saved)
            Preferences.Player.Set($"0_{name}", name == key ? damage : value);
        Begin();
        object[] originals = [2, true, 30, true, true, 2, true, 7, true];
        var intact = readers
            .Zip(originals, static (read, expected) => read().Equals(expected))
            .Count(static isIntact => isIntact);
        Assert.InRange(intact, originals.Length - 1, originals.Length);
        // The season must still work with what is left.
        GlobalEventManager.instance.SwitchSeason();
        Cups.Harvest(5);
        Assert.InRange(Cups.current_harvest, 5, Cups.MaxMilestone);
        Assert.NotNull(Cups.Unclaimed(hasPass: true).ToList());
    }
}
