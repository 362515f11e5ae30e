namespace Kettlorum.Tests.Accounts;

/// <summary>Assets that are loaded by key: for several callers at once, and with loads that are slow or fail.</summary>
public class ResourceTests : Stage
{
    readonly List<string> told = [];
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

    Action<string?> Tell(string who) => asset => told.Add($"{who} {asset ?? "none"}");

    [Fact]
    public void Callers_share_one_load_and_unloading_waits_for_it()
    {
        var garden = Resource();
        garden.Load(Tell("first"));
        garden.Unload(() => told.Add("unloaded"));
        garden.Load(Tell("second"));
        Play(.1f);
        Assert.Empty(told);

        loads[0].SetResult("roses");
        Play(.1f);
        Assert.Equal(["first roses", "second roses", "unloaded"], told);
        Assert.Single(loads);
        Assert.Null(garden.loaded_asset);
    }

    [Fact]
    public void Asset_stays_loaded_until_it_is_unloaded()
    {
        var garden = Resource();
        garden.Load();
        loads[0].SetResult("roses");
        Play(.1f);
        garden.Load(Tell("later"));
        garden.Unload(() => told.Add("unloaded"));
        Assert.Equal(["later roses", "unloaded"], told);
    }

    [Fact]
    public void Load_that_fails_or_times_out_returns_null_and_can_be_retried()
    {
        Resource(key: "").Load(Tell("keyless"));
        var garden = Resource();
        garden.Load(Tell("failed"));
        loads[0].SetException(new IOException("no disk"));
        Play(.1f);
        garden.Load(Tell("silent"));
        Play(31); // The load times out.
        Assert.Equal(["keyless none", "failed none", "silent none"], told);
        Assert.Equal(2, loads.Count);
    }
}
