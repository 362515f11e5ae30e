namespace Kettlorum.Tests.Online;

/// <summary>
/// Base class for tests with the local server. The player is signed in, during the ninth season of duels.
/// </summary>
public abstract class LocalServerTest : Stage
{
    protected const string Usa = "Usa";

    /// <summary>What the server has stored.</summary>
    private protected readonly Preferences serverData;
    private protected readonly Disk disk = new();
    private protected readonly Disk serverDisk = new();

    protected LocalServerTest()
    {
        serverData = new(serverDisk);
        Begin();
    }

    protected static VS_SaveSystem Duels => VS_SaveSystem.instance;
    protected static LocalServer Server => (LocalServer)ExternalServices.Current.Server;

    /// <summary>Starts the game again from its first frame. Anything that was not saved is lost.</summary>
    protected void Begin()
    {
        Loop.Reset();
        Preferences.Player = new(disk);
        ExternalServices.Current = new(serverData);
        Managers.Build();
        StartUp.SignInAndLoad();
    }

    /// <summary>Calls a function of the server. Returns its answer, or the reason why it refuses.</summary>
    protected static object? Call(string function, params (string, object)[] data)
    {
        var answer = Server.Call(function, data.ToDictionary(static field => field.Item1, static field => field.Item2));
        return answer.IsFaulted ? answer.Reason() : answer.Result;
    }

    internal static string CreateLook()
    {
        var look = new OutfitsStorage();
        look.StoreGender(GenderId.Female);
        look.StoreOutfitSelection(OutfitManager.instance.items);
        return look.Serialize();
    }

    protected static void Duel(int ownScore, int rivalScore, string cafe = Usa)
    {
        VS_SaveSystem.MatchDTO? rival = null;
        Duels.Matchmaking(cafe, 30, 10, 80, (match, _) => rival = match);
        Assert.NotNull(rival);
        Score(ownScore, rivalScore, cafe);
        Duels.SetRankingDirty();
    }

    /// <summary>Ends a duel. The server is told in the next frame, when the result is saved.</summary>
    protected static void Score(int ownScore, int rivalScore, string cafe = Usa)
    {
        Duels.SaveScore(cafe, 30, 80, ownScore, rivalScore, isUsingTicket: false, CreateLook());
        Frame();
    }
}
