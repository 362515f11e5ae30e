namespace Kettlorum.Tests.Online;

/// <summary>Requests to the server, and how the game reads the answers.</summary>
public class ServerClientTests : LocalServerTest
{
    static FTR_SaveSystem Trucks => FTR_SaveSystem.instance;
    static RTF_SaveSystem Fame => RTF_SaveSystem.instance;

    static void SetAnswer(string function, object? answer) => Server.Functions[function] = (_, _) => answer;

    static Dictionary<string, object?> Entry(int rank, string name, bool isMe = false) =>
        new()
        {
            ["rank"] = rank,
            ["name"] = name,
            ["isMe"] = isMe,
        };

    [Theory]
    [InlineData(SimulatedResponse.Refuses), InlineData(SimulatedResponse.NeverAnswers)]
    public void Request_that_fails_or_is_never_answered_calls_back_exactly_once(SimulatedResponse response)
    {
        var callbacks = new List<string>();
        Server.ResponseMode = response;
        Trucks.LoadRanking(false, (success, error) => callbacks.Add($"race {success}{error}"));
        Duels.Matchmaking(Usa, 1, 1, 1, (match, error) => callbacks.Add($"match {match is not null}{error}"));
        Duels.LoadRanking(Usa, success => callbacks.Add($"ranking {success}"));
        Duels.LoadWinners(Usa, (success, error) => callbacks.Add($"winners {success}{error}"));
        Duels.ClaimPrize(Usa, (success, rank, error) => callbacks.Add($"prize {success}{rank}{error}"));
        Fame.LoadLevels(StageId.Usa, success => callbacks.Add($"fame {success}"));
        Invite_SaveSystem.instance.GetInvites(
            "me",
            (invites, error) => callbacks.Add($"invites {invites is not null}{error}")
        );
        StartUp.WaitFor(() => callbacks.Count == 7, seconds: 200);
        Assert.Equal(
            [
                "fame False",
                "invites False",
                "match False",
                "prize False0",
                "race FalseInternalError",
                "ranking False",
                "winners False",
            ],
            callbacks.Order()
        );
        Assert.True(Trucks.isFree);
    }

    [Fact]
    public void Duels_and_races_need_a_sign_in_and_the_fame_road_does_not()
    {
        Server.SignOut();
        Duels.Matchmaking(Usa, 1, 1, 1, static (match, _) => Assert.Null(match));
        Trucks.LoadRanking(false, static (_, error) => Assert.Equal("Unauthenticated", error));
        Fame.LoadLevels(StageId.Usa, Assert.True);
    }

    [Fact]
    public void Rival_is_read_from_a_bot_number_an_empty_answer_or_a_recorded_day()
    {
        Assert.Equal((true, 0), FindRival(null));
        Assert.Equal((true, 3), FindRival(3));
        Assert.Equal((true, 3), FindRival(new Dictionary<string, object?> { ["difficulty"] = 3, ["neighbour"] = -7 }));
        Assert.Equal((false, 0), FindRival(new Dictionary<string, object?> { ["datax"] = "{}", ["time"] = 239.5f }));
        Assert.Equal(
            (true, 0),
            FindRival(new Dictionary<string, object?> { ["datax"] = "", ["level"] = null }, isRead: false)
        );

        static (bool, int) FindRival(object? answer, bool isRead = true)
        {
            SetAnswer("matchmakingBM2", answer);
            VS_SaveSystem.MatchDTO? rival = null;
            Duels.Matchmaking(Usa, 1, 1, 1, (match, _) => rival = match);
            Assert.Equal(isRead, rival is not null);
            return rival is null ? (true, 0) : (rival.IsBot, rival.BotDifficulty);
        }
    }

    [Fact]
    public void Ranked_truck_of_the_player_takes_the_last_place_in_the_list()
    {
        Assert.Equal(
            ["Ann", "Ben", "me"],
            LoadRace(Entry(3, "me", isMe: true), Entry(1, "Ann"), Entry(2, "Ben"), Entry(4, "Cid"))
        );
        Assert.Equal(["Ann", "Ben"], LoadRace(Entry(0, ""), Entry(1, "Ann"), null, Entry(2, "Ben")));
        Assert.Equal(["me"], LoadRace(Entry(1, "me", isMe: true)));
        Assert.Empty(LoadRace());

        static IEnumerable<string> LoadRace(params object?[] answer)
        {
            SetAnswer("loadPlayersNewFTR", answer);
            Trucks.LoadRanking(false, static (success, _) => Assert.True(success));
            return Trucks.LoadedRanking.Select(static truck => truck.name);
        }
    }

    [Fact]
    public void Fame_road_record_that_did_not_reach_the_server_is_sent_again()
    {
        var records = new List<int>();
        RTF_SaveSystem.onHighscoreRecorded += records.Add;
        LevelManager.instance.Stage = StageId.Usa;
        RTF_SaveSystem.TempAuthUser.SetUser("player", "Player");
        Fame.LoadLevels(StageId.Usa, Assert.True);
        var record = Fame.GetDBLevel(StageId.Usa, 41)!;
        Assert.Equal((10, "Akiko_92"), (Fame.LoadedLevels.Count, record.name));

        Fame.SaveLevel(StageId.Usa, new(41, record.score, 80, CreateLook()));
        Frame();
        Assert.Empty(records);
        Server.ResponseMode = SimulatedResponse.Refuses;
        Fame.SaveLevel(StageId.Usa, new(41, record.score + 1, 80, CreateLook()));
        Frame();
        Server.ResponseMode = SimulatedResponse.Answers;
        Fame.RetrySaveLevel();
        Fame.RetrySaveLevel();
        Frame();
        Assert.Equal([41], records);
        Assert.Equal("player", Fame.GetDBLevel(StageId.Usa, 41)!.uid);
        RTF_SaveSystem.onHighscoreRecorded -= records.Add;

        Begin();
        Fame.LoadLevels(StageId.Usa, Assert.True);
        Assert.Equal(
            ("New cook", record.score + 1),
            (Fame.GetDBLevel(StageId.Usa, 41)!.name, Fame.GetDBLevel(StageId.Usa, 41)!.score)
        );
        Fame.LoadLevels(StageId.Japan, Assert.True);
        Assert.NotNull(Fame.GetDBLevel(StageId.Japan, 41));
    }

    [Theory]
    [InlineData(0, 0, 1), InlineData(2, 1, 3), InlineData(3, 3, 8), InlineData(5, 10, 15), InlineData(200, 0, 180)]
    public void Next_invitation_goal_follows_from_the_friends_and_the_prizes_paid(int friends, int paid, int next) =>
        Assert.Equal(next, Invite_SaveSystem.instance.GetNextInviteTarget(friends, paid).acc_invites);

    [Fact]
    public void Each_invited_friend_is_counted_once()
    {
        var invites = Invite_SaveSystem.instance;
        var results = new List<bool>();
        foreach (var (friend, inviter) in new[] { ("ann", "me"), ("ben", "me"), ("ann", "ben"), ("me", "me") })
            invites.SetReferer(friend, inviter, (success, _) => results.Add(success));
        invites.SetInviteClaim("me", 2, (success, _) => results.Add(success));
        invites.SetInviteClaim("me", 3, (success, _) => results.Add(success));
        Assert.Equal([true, true, false, false, true, false], results);
        invites.GetInvites("me", static (counted, _) => Assert.Equal(new(2, 2), counted));
    }
}
