namespace Kettlorum.Game.Online;

/// <summary>
/// Start here. The server for everything that players share, as it runs in this process. It simulates a town of
/// neighbours, who fill the rankings, fight duels, hold records and race their trucks. Each service class provides some
/// of the server's functions. Another server with functions of the same names can take its place (<see
/// cref="ExternalServices.Server"/>).
/// </summary>
/// <remarks>
/// Clients are never trusted. A <see cref="Request"/> validates the data, and recorded days and looks have checks of
/// their own. Whatever is damaged or impossible is refused, with the reason in the error.
/// </remarks>
sealed class LocalServerFunctions
{
    internal LocalServerFunctions(Preferences preferences)
    {
        var storage = new ServerStorage(preferences);
        var duels = new DuelService(storage);
        var fame = new FameRoadService(storage);
        var trucks = new TruckRaceService(storage);
        var invites = new InviteService(storage);
        Functions = new()
        {
            ["matchmakingBM2"] = RequireAccount(duels.FindRival),
            ["saveMatchBM2"] = RequireAccount(duels.SaveDay),
            ["reportMatchBM"] = RequireAccount(duels.DeleteDay),
            ["saveScoreBM2"] = RequireAccount(duels.CountDuel),
            ["saveScoreBMAds"] = RequireAccount(duels.CountAdvert),
            ["loadRankingBM"] = RequireAccount(duels.ShowRanking),
            ["loadOldRankingBM"] = RequireAccount(duels.ShowWinners),
            ["claimPrizeBM"] = RequireAccount(duels.HandOutPrize),
            ["findPrizesBM"] = RequireAccount(duels.FindPrizes),

            ["loadLevelsRTF"] = AllowAnyone(fame.ShowRecords),
            ["saveLevelRTF"] = RequireAccount(fame.CountDay),

            ["savePlayerNewFTR"] = RequireAccount(trucks.CountDay),
            ["saveScoreNewFTRAds"] = RequireAccount(trucks.CountFuel),
            ["loadPlayersNewFTR"] = RequireAccount(trucks.ShowRace),
            ["loadOldRankingNewFTR"] = RequireAccount(trucks.ShowWinners),
            ["claimPrizeNewFTR"] = RequireAccount(trucks.HandOutPrize),

            ["getInvites"] = AllowAnyone(invites.Count),
            ["setReferer"] = AllowAnyone(invites.SaveReferer),
            ["setInviteClaim"] = AllowAnyone(invites.SaveClaim),
        };
    }

    internal Dictionary<string, ServerFunction> Functions { get; }

    static ServerFunction RequireAccount(Func<Account, Request, object?> function) =>
        (user, data) =>
            function(user ?? throw new UnauthorizedAccessException("The player isn't signed in."), new(data));

    static ServerFunction AllowAnyone(Func<Request, object?> function) => (_, data) => function(new(data));

    internal static Dictionary<string, object?> SuccessReply(bool success = true) => new() { ["success"] = success };
}
