namespace Kettlorum.Game.Online;

/// <summary>
/// Start here. The server for everything that players share, as it runs in this process. It simulates a town of
/// neighbours, who fill the rankings, fight duels, hold records and race their trucks. Each office provides some of the
/// server's functions. Another server with functions of the same names can take its place (<see
/// cref="ExternalServices.Server"/>).
/// </summary>
/// <remarks>
/// Clients are never trusted. A <see cref="Request"/> validates the data, and recorded days and looks have checks of
/// their own. Whatever is damaged or impossible is refused, with the reason in the error.
/// </remarks>
sealed class LocalServerFunctions
{
    internal LocalServerFunctions(Preferences storage)
    {
        var books = new ServerStorage(storage);
        var duels = new DuelOffice(books);
        var fame = new FameOffice(books);
        var trucks = new TruckOffice(books);
        var invites = new InviteOffice(books);
        Functions = new()
        {
            ["matchmakingBM2"] = Members(duels.FindRival),
            ["saveMatchBM2"] = Members(duels.KeepDay),
            ["reportMatchBM"] = Members(duels.DeleteDay),
            ["saveScoreBM2"] = Members(duels.CountDuel),
            ["saveScoreBMAds"] = Members(duels.CountAdvert),
            ["loadRankingBM"] = Members(duels.ShowRanking),
            ["loadOldRankingBM"] = Members(duels.ShowWinners),
            ["claimPrizeBM"] = Members(duels.HandOutPrize),
            ["findPrizesBM"] = Members(duels.FindPrizes),

            ["loadLevelsRTF"] = Anybody(fame.ShowRecords),
            ["saveLevelRTF"] = Members(fame.CountDay),

            ["savePlayerNewFTR"] = Members(trucks.CountDay),
            ["saveScoreNewFTRAds"] = Members(trucks.CountFuel),
            ["loadPlayersNewFTR"] = Members(trucks.ShowRace),
            ["loadOldRankingNewFTR"] = Members(trucks.ShowWinners),
            ["claimPrizeNewFTR"] = Members(trucks.HandOutPrize),

            ["getInvites"] = Anybody(invites.Count),
            ["setReferer"] = Anybody(invites.NoteReferer),
            ["setInviteClaim"] = Anybody(invites.NoteClaim),
        };
    }

    internal Dictionary<string, ServerFunction> Functions { get; }

    static ServerFunction Members(Func<Account, Request, object?> function) =>
        (user, data) =>
            function(user ?? throw new UnauthorizedAccessException("The player isn't signed in."), new(data));

    static ServerFunction Anybody(Func<Request, object?> function) => (_, data) => function(new(data));

    internal static Dictionary<string, object?> Done(bool success = true) => new() { ["success"] = success };
}
