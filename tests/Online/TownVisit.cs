namespace Kettlorum.Tests.Online;

/// <summary>
/// Base class for tests with the local server. The player is signed in, during the ninth season of duels.
/// </summary>
public abstract class TownVisit : Stage
{
    protected const string Usa = "Usa";

    /// <summary>What the server has stored.</summary>
    private protected readonly Preferences town;
    private protected readonly Disk disk = new();
    private protected readonly Disk townDisk = new();

    protected TownVisit()
    {
        town = new(townDisk);
        Begin();
    }

    protected static VS_SaveSystem Duels => VS_SaveSystem.instance;
    protected static LocalServer Server => (LocalServer)ExternalServices.Current.Server;

    /// <summary>Starts the game again from its first frame. Anything that was not saved is lost.</summary>
    protected void Begin()
    {
        Loop.Reset();
        Preferences.Player = new(disk);
        ExternalServices.Current = new(town);
        Managers.Build();
        StartUp.SignInAndLoad();
    }

    /// <summary>Calls a function of the server. Returns its answer, or the reason why it refuses.</summary>
    protected static object? Call(string function, params (string, object)[] data)
    {
        var answer = Server.Call(function, data.ToDictionary(static field => field.Item1, static field => field.Item2));
        return answer.IsFaulted ? answer.Reason() : answer.Result;
    }

    internal static string Look()
    {
        var look = new OutfitsStorage();
        look.StoreGender(GenderId.Female);
        look.StoreOutfitSelection(OutfitManager.instance.items);
        return look.Serialize();
    }

    protected static void Duel(int mine, int theirs, string cafe = Usa)
    {
        VS_SaveSystem.MatchDTO? rival = null;
        Duels.Matchmaking(cafe, 30, 10, 80, (match, _) => rival = match);
        Assert.NotNull(rival);
        Score(mine, theirs, cafe);
        Duels.SetRankingDirty();
    }

    /// <summary>Ends a duel. The server is told in the next frame, when the result is saved.</summary>
    protected static void Score(int mine, int theirs, string cafe = Usa)
    {
        Duels.SaveScore(cafe, 30, 80, mine, theirs, isUsingTicket: false, Look());
        Frame();
    }
}
