namespace Kettlorum.Tests.Accounts;

public class ConnectionTests : Stage
{
    static LocalNetwork Network => (LocalNetwork)OutsideWorld.Now.Network;

    static ConnectionManager Watch(ConnectionManager manager) =>
        SceneObject.Build<ConnectionManager>("connection", root => root.Add(manager));

    [Fact]
    public void Asking_looks_again_for_the_next_who_asks()
    {
        var connection = Watch(new());
        Frame();
        Network.Mood = Mood.KeepsSilent;
        Assert.True(connection.IsConnected);
        Play(2.9f);
        Assert.True(connection.IsConnected);
        Play(3.2f);
        Assert.False(connection.IsConnected);

        Network.Mood = Mood.Answers;
        connection.ForceCheck();
        Assert.True(connection.IsConnected);
        Network.IsReachable = false;
        Assert.False(connection.IsConnected);
    }

    [Fact]
    public void Whoever_keeps_looking_tells_of_changes()
    {
        var told = new List<bool>();
        var connection = Watch(new() { autoCheckConnection = true });
        connection.OnConnectionStatusChanged += told.Add;
        Play(1);
        Network.Mood = Mood.Refuses;
        Play(5);
        Network.Mood = Mood.Answers;
        Play(5);
        Assert.Equal([false, true], told);
    }

    [Fact]
    public void It_can_look_in_some_scenes_only()
    {
        var told = new List<bool>();
        Scenes.Define("Foodtruck", _ => { });
        Scenes.Define("Garden", _ => { });
        var connection = Watch(new() { manualCheckConnection = true, ScenesEvaluate = ["Foodtruck"] });
        connection.OnConnectionStatusChanged += told.Add;
        Scenes.Load("Foodtruck");
        Play(1);
        Scenes.Load("Garden");
        Play(1);
        Network.Mood = Mood.Refuses;
        Play(10);
        Assert.Empty(told);
        Scenes.Load("Foodtruck");
        Play(1);
        Assert.Equal([false], told);
    }
}
