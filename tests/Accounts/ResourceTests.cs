namespace Kettlorum.Tests.Accounts;

/// <summary>Things that are fetched by their keys, whoever wants them and however long they take.</summary>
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
    public void All_who_want_it_share_one_load_and_who_lets_it_go_meanwhile_waits_for_them()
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
    public void It_is_kept_until_it_is_let_go()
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
    public void What_cannot_be_had_is_told_and_asked_for_again()
    {
        Resource(key: "").Load(Tell("keyless"));
        var garden = Resource();
        garden.Load(Tell("failed"));
        loads[0].SetException(new IOException("no disk"));
        Play(.1f);
        garden.Load(Tell("silent"));
        Play(31); // Nobody waits for ever.
        Assert.Equal(["keyless none", "failed none", "silent none"], told);
        Assert.Equal(2, loads.Count);
    }
}
