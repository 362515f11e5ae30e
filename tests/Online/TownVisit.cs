namespace Kettlorum.Tests.Online;

/// <summary>A player who is signed in to the town, on an evening in the ninth season of duels.</summary>
public abstract class TownVisit : Stage
{
    protected const string Usa = "Usa";

    /// <summary>What the server remembers, and what the player's machine does.</summary>
    private protected readonly Preferences town;
    private protected readonly Disk disk = new();
    private protected readonly Disk townDisk = new();

    protected TownVisit()
    {
        town = new(townDisk);
        Begin();
    }

    protected static VS_SaveSystem Duels => VS_SaveSystem.instance;
    protected static LocalServer Server => (LocalServer)OutsideWorld.Now.Server;

    /// <summary>Begins from the first frame; what was not saved before is lost.</summary>
    protected void Begin()
    {
        Loop.Reset();
        Preferences.Player = new(disk);
        OutsideWorld.Now = new(town);
        Managers.Build();
        StartUp.SignInAndLoad();
    }

    /// <summary>What the server says, or why it refuses.</summary>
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

    /// <summary>The server hears of it when it is safe.</summary>
    protected static void Score(int mine, int theirs, string cafe = Usa)
    {
        Duels.SaveScore(cafe, 30, 80, mine, theirs, isUsingTicket: false, Look());
        Frame();
    }
}
