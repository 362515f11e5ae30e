using System.Text.Json;

namespace Kettlorum.Tests.Core;

public class TrackingTests : Stage, ICrashReports
{
    readonly List<string> reported = [];
    readonly string file = Path.GetTempFileName();

    public TrackingTests()
    {
        Managers.Build();
        ExternalServices.Current.Reports = this;
        ExternalServices.Current.Remote = new RemoteFile(file);
    }

    public override void Dispose()
    {
        File.Delete(file);
        base.Dispose();
    }

    void ICrashReports.AddBreadcrumb(string message) => reported.Add(message);

    void ICrashReports.Record(Exception exception) => reported.Add(exception.Message);

    void ICrashReports.Set(string key, string value) => reported.Add($"{key}={value}");

    void ICrashReports.SetUser(string id) => reported.Add(id);

    [Fact]
    public void Remote_values_arrive_once_the_services_are_ready_and_only_for_known_keys()
    {
        File.WriteAllText(
            file,
            """{ "reward_more_time": "0", "current_version": "", "ads_threshold": "7", "unheard_of": "1", "lot_prize_event": [1, 2] }"""
        );
        var tracking = Tracking.instance;
        var values = new List<(string, int)>();
        tracking.onRemoteUpdate += () =>
            values.Add((tracking.GetRemoteValue("reward_more_time"), GameConfig.THRESHOLD_SHOW_REWARD_ADS));

        Play(.1f);
        Assert.Equal("1", tracking.GetRemoteValue("reward_more_time"));
        tracking.Init();
        Play(.1f);

        Assert.Equal([("0", 5)], values); // The thresholds in GameConfig are updated after this event.
        Assert.Equal((7, 10), (GameConfig.THRESHOLD_SHOW_REWARD_ADS, GameConfig.THRESHOLD_SHOW_INTERSTITIAL_ADS));
        Assert.Equal(
            ("0.0.0", "", "[1,2]"),
            (
                tracking.GetRemoteValue("current_version"),
                tracking.GetRemoteValue("unheard_of"),
                tracking.GetRemoteValue("lot_prize_event")
            )
        );
    }

    [Fact]
    public void Damaged_remote_configuration_changes_nothing()
    {
        File.WriteAllText(file, """{ "reward_more_time": "0", """);
        Tracking.instance.onRemoteUpdate += () => Assert.Fail("There was no update.");
        Tracking.instance.Init();
        Play(.1f);
        Assert.Equal("1", Tracking.instance.GetRemoteValue("reward_more_time"));
    }

    [Fact]
    public void Crash_reports_sent_before_the_services_are_ready_are_dropped()
    {
        Tracking.Log("early");
        Tracking.instance.Init();
        Tracking.Log("late");
        Tracking.LogKey("scene", "");
        Tracking.LogError(new InvalidOperationException("spilt milk"));
        Assert.Equal(["late", "scene=null", "spilt milk"], reported);
    }

    /// <summary>
    /// Changing a value must have an effect. Values that nothing reads any more belong in remote_retired.json.
    /// </summary>
    [Fact]
    public void Every_value_of_the_remote_configuration_is_read_somewhere()
    {
        var content = new FileInfo(Content.PathOf("remote.json")).Directory!;
        var sources = string.Concat(
            content
                .Parent!.GetDirectories("src")
                .Single()
                .EnumerateFiles("*.cs", SearchOption.AllDirectories)
                .Concat(content.EnumerateFiles("*.json"))
                .Where(static file => !file.Name.StartsWith("remote", StringComparison.Ordinal))
                .Select(static file => File.ReadAllText(file.FullName))
        );
        Assert.DoesNotContain(
            Content.Read<Dictionary<string, JsonElement>>("remote.json").Keys,
            value => !sources.Contains($"\"{value}\"")
        );
    }

    /// <summary>Some values contain a table. It must be valid JSON, and name only things that exist.</summary>
    [Fact]
    public void Tables_in_the_remote_configuration_are_complete_and_valid()
    {
        var tracking = Tracking.instance;
        using var skills = JsonDocument.Parse(tracking.GetRemoteValue("skill_upgrade_variant2"));
        foreach (var skill in skills.RootElement.GetProperty("skills").EnumerateArray())
        {
            Assert.True(Enum.TryParse<SkillId>(skill.GetProperty("skill_id").GetString(), out _));
            Assert.Equal(
                Enumerable.Range(1, 14),
                skill
                    .GetProperty("elements")
                    .EnumerateArray()
                    .Select(element => element.GetProperty("level").GetInt32())
            );
        }
        using var targets = JsonDocument.Parse(tracking.GetRemoteValue("global_calibration_levels_targets"));
        foreach (var target in targets.RootElement.EnumerateArray())
            Assert.True(Enum.TryParse<StageId>(target.GetProperty("stage_id").GetString(), out _));
        foreach (var season in new[] { "xmas19", "xmas20", "hw20" })
        {
            Assert.Equal(42, new ChainInt(tracking.GetRemoteValue($"calibration2_{season}")).Count);
            Assert.Equal(40, new ChainInt(tracking.GetRemoteValue($"time2_{season}")).Count);
        }
    }
}
