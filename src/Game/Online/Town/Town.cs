namespace Kettlorum.Game.Online;

/// <summary>
/// Start here. Our server, for all that players share, as it runs on this machine: a town of neighbours whom the game plays. They fill the
/// rankings, answer duels, hold records and race in trucks. Each office has some functions; another server with functions of the same names
/// can take its place (<see cref="OutsideWorld.Server"/>).
/// </summary>
/// <remarks>
/// Nobody is believed. What is sent comes through a <see cref="Request"/>, days and looks through their own checks; whatever is damaged or
/// cannot be is refused, and the refusal says why.
/// </remarks>
sealed class Town
{
    internal Town(Preferences storage)
    {
        var books = new Books(storage);
        (var duels, var fame, var trucks, var invites) = (
            new DuelOffice(books),
            new FameOffice(books),
            new TruckOffice(books),
            new InviteOffice(books)
        );
        Functions = new()
        {
            ["matchmakingBM2"] = Members(duels.FindRival),
            ["saveMatchBM2"] = Members(duels.KeepDay),
            ["reportMatchBM"] = Members(duels.ForgetDay),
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
        (user, data) => function(user ?? throw new UnauthorizedAccessException("Nobody is signed in."), new(data));

    static ServerFunction Anybody(Func<Request, object?> function) => (_, data) => function(new(data));

    internal static Dictionary<string, object?> Done(bool success = true) => new() { ["success"] = success };
}
