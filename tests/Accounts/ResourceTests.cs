/*
 * Tests AddressableResource with loads that finish only when the test says so. Resource creates
 * one whose loader adds an unfinished task to loads; the test completes or fails that task, runs
 * Play, and compares the order of callbacks in log. The number of entries in loads shows how often
 * the loader really ran.
 */
namespace Kettlorum.Tests.Accounts;

/// <summary>Assets that are loaded by key: for several callers at once, and with loads that are slow or fail.</summary>
public class ResourceTests : Stage
{
    readonly List<string> log = [];
    readonly List<TaskCompletionSource<string?>> loads = [];

    AddressableResource<string, int> Resource(string key = "garden") =>
        new(
            1,
            new(
                key,
                () =>
                {
                    loads.Add(new());
                    return loads[^1].Task;
                }
            )
        );

    Action<string?> LogAsset(string caller) => asset => log.Add($"{caller} {asset ?? "none"}");

    [Fact]
    public void Callers_share_one_load_and_unloading_waits_for_it()
    {
        var resource = Resource();
        resource.Load(LogAsset("first"));
        // Requested between two loads, but the second caller must still get the asset before it is
        // released.
        resource.Unload(() => log.Add("unloaded"));
        resource.Load(LogAsset("second"));
        Play(.1f);
        Assert.Empty(log);

        loads[0].SetResult("roses");
        Play(.1f);
        Assert.Equal(["first roses", "second roses", "unloaded"], log);
        Assert.Single(loads);
        Assert.Null(resource.loaded_asset);
    }

    [Fact]
    public void Asset_stays_loaded_until_it_is_unloaded()
    {
        var resource = Resource();
        resource.Load();
        loads[0].SetResult("roses");
        Play(.1f);
        resource.Load(LogAsset("later"));
        resource.Unload(() => log.Add("unloaded"));
        // With the asset already loaded, both callbacks run at once, without another Play.
        Assert.Equal(["later roses", "unloaded"], log);
    }

    [Fact]
    public void Load_that_fails_or_times_out_returns_null_and_can_be_retried()
    {
        Resource(key: "").Load(LogAsset("keyless"));
        var resource = Resource();
        resource.Load(LogAsset("failed"));
        loads[0].SetException(new IOException("no disk"));
        Play(.1f);
        resource.Load(LogAsset("silent"));
        Play(31); // The load times out.
        Assert.Equal(["keyless none", "failed none", "silent none"], log);
        // The empty key never reached the loader; the failed and the silent load each did.
        Assert.Equal(2, loads.Count);
    }
}
