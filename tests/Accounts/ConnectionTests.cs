/*
 * Checks how ConnectionManager notices a lost or restored connection: when IsConnected is read,
 * through automatic checks, or only in listed scenes. The tests put a manager in a scene, switch
 * the simulated network's ResponseMode or IsReachable, let time pass with Play, and then look at
 * IsConnected or at the changes collected from OnConnectionStatusChanged.
 */
namespace Kettlorum.Tests.Accounts;

public class ConnectionTests : Stage
{
    static LocalNetwork Network => (LocalNetwork)ExternalServices.Current.Network;

    static ConnectionManager Create(ConnectionManager manager) =>
        SceneObject.Build<ConnectionManager>("connection", root => root.Add(manager));

    [Fact]
    public void Reading_IsConnected_starts_a_check_for_the_next_read()
    {
        var connection = Create(new());
        Frame();
        Network.ResponseMode = SimulatedResponse.NeverAnswers;
        // This read returns the last known state and starts a check. A silent network still counts
        // as connected after 2.9, and as lost by 2.9 + 3.2 = 6.1.
        Assert.True(connection.IsConnected);
        Play(2.9f);
        Assert.True(connection.IsConnected);
        Play(3.2f);
        Assert.False(connection.IsConnected);

        Network.ResponseMode = SimulatedResponse.Answers;
        connection.ForceCheck();
        Assert.True(connection.IsConnected);
        // No time passes before the next read, so an unreachable network must show at once,
        // without waiting for a reply.
        Network.IsReachable = false;
        Assert.False(connection.IsConnected);
    }

    [Fact]
    public void Automatic_check_reports_a_lost_and_a_restored_connection()
    {
        var changes = new List<bool>();
        var connection = Create(new() { autoCheckConnection = true });
        connection.OnConnectionStatusChanged += changes.Add;
        Play(1);
        Network.ResponseMode = SimulatedResponse.Refuses;
        Play(5);
        Network.ResponseMode = SimulatedResponse.Answers;
        Play(5);
        // Further checks with an unchanged result must add no entries.
        Assert.Equal([false, true], changes);
    }

    [Fact]
    public void Connection_check_can_be_limited_to_certain_scenes()
    {
        var changes = new List<bool>();
        Scenes.Define("Foodtruck", _ => { });
        Scenes.Define("Garden", _ => { });
        var connection = Create(new() { manualCheckConnection = true, ScenesEvaluate = ["Foodtruck"] });
        connection.OnConnectionStatusChanged += changes.Add;
        Scenes.Load("Foodtruck");
        Play(1);
        Scenes.Load("Garden");
        Play(1);
        Network.ResponseMode = SimulatedResponse.Refuses;
        Play(10);
        Assert.Empty(changes);
        Scenes.Load("Foodtruck");
        Play(1);
        Assert.Equal([false], changes);
    }
}
