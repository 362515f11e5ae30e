using System.Text.Json.Nodes;

namespace Kettlorum.Tests.Online;

public class RecordedDayTests : LocalServerTest
{
    /// <summary>Records a day in the diner, as the game sends it to the server.</summary>
    static GameplayStorage Record()
    {
        var day = new GameplayStorage();
        day.StoreGender(GenderId.Male);
        day.StoreSpots(SpotManager.instance.GetItems(StageId.Usa));
        day.StoreProducts(ProductManager.instance.GetItems(StageId.Usa));
        day.StoreSkillsBoostedPlusFashion(SkillManager.instance.GetItems(StageId.Usa), StageId.Usa);
        day.StoreOutfitSelection(OutfitManager.instance.items);
        day.OnGameRun();
        day.StoreEvent("desk-slot0_p2", isClick: true, 1, 7.5f);
        day.StorePoke("desk-slot0_p2", ["Burned_Coffee_Usa", "None"], "", false, 0);
        day.StoreTakeOrderCollect(4, 3);
        day.StoreDeskCollect(4, 20);
        return day;
    }

    static object? Send(string record, int score = 23, int level = 30, int edition = 55, string cafe = Usa) =>
        Call(
            "saveMatchBM2",
            ("stage_id", cafe),
            ("level", level),
            ("recipes", 12),
            ("stars", 80),
            ("score", score),
            ("time", 240f),
            ("version", edition),
            ("combo_money", 4f),
            ("combo_max", 3f),
            ("datax", record),
            ("platform", "Android")
        );

    static VS_SaveSystem.MatchDTO FindRival(int day = 30)
    {
        VS_SaveSystem.MatchDTO? rival = null;
        Duels.Matchmaking(Usa, day, 10, 80, (match, _) => rival = match);
        return rival!;
    }

    /// <summary>
    /// Fights fourteen duels and returns the next rival. Every fifteenth is the player's own recorded day, if there is
    /// one.
    /// </summary>
    static VS_SaveSystem.MatchDTO FifteenthRival(int day = 30)
    {
        for (var duel = 1; duel < 15; duel++)
        {
            Assert.True(FindRival(day).IsBot || VS_SaveSystem.FORCE_TYPE > 0);
            Score(500, 400);
        }
        return FindRival(day);
    }

    /// <summary>The first versions of the game stored recordings uncompressed.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void Players_best_recorded_day_returns_as_a_rival_even_after_the_game_was_killed(bool isUncompressed)
    {
        Duels.SaveMatch(new(Usa, 30, 12, 80, 23, 240, 4, 3, Record().Serialize()));
        Send(Record().Serialize(), score: 7);
        const string Key = "duel_day_Usa_player";
        var stored = JsonNode.Parse(serverData.Text(Key))!;
        if (isUncompressed)
            stored["Record"] = Record().Serialize();
        serverData.Set(Key, stored.ToJsonString());
        Begin();
        var rival = FifteenthRival();
        Assert.Equal((false, 23, 240, "You, on a good day"), (rival.IsBot, rival.score, rival.time, rival.name));
        var day = GameplayStorage.Deserialize(rival.datax)!;
        Assert.Equal(
            (GenderId.Male, "desk-slot0_p2", 20),
            (day.GetGender(), day.gameplay_events_queue.Peek().Name, day.GetCollect(4)!.OrderMoney)
        );

        // A player who declines meets another rival.
        Assert.True(FindRival().IsBot);
        Score(500, 400);

        Duels.ReportMatch(new(rival.match_id, Usa));
        Assert.True(FifteenthRival().IsBot);
    }

    [Fact]
    public void Recording_of_a_later_day_replaces_a_better_one_of_an_earlier_day()
    {
        Send(Record().Serialize());
        Send(Record().Serialize(), score: 7, level: 31);
        var rival = FifteenthRival(day: 31);
        Assert.Equal((false, 7), (rival.IsBot, rival.score));
    }

    /// <summary>
    /// Such a replay would break off after a minute, because its cook would come to machines that are still at work.
    /// </summary>
    [Fact]
    public void Recording_from_before_a_machine_was_changed_is_not_used_as_a_rival()
    {
        Send(Record().Serialize());
        SpotManager
            .instance.GetItems(StageId.Usa)
            .Select(static spot => spot.fab_data?.Get<MachineSpotData>())
            .First(static machine => machine is not null)!
            .production[0]
            .capacities = [9];
        Assert.True(FifteenthRival().IsBot);
    }

    [Fact]
    public void Second_recorded_rival_does_not_cook_with_the_kitchen_and_skills_of_the_first()
    {
        LevelManager.instance.Stage = StageId.Usa;
        var rival = OmniPlayerVS.Rival;
        foreach (var level in (int[])[1, 0])
        {
            var day = Record();
            (day.spot_levels[0], day.product_levels[0], day.skill_levels[0]) = (level, level, level);
            rival.loadedMatch = new(Usa, 30, 12, 80, 23, 240, 4, 3, day.Serialize());
            rival.PrepareData();
            Assert.Equal(
                (level, level, level),
                (
                    rival.GetSpot(day.spot_ids[0])!.GetLevel(),
                    rival.GetProduct(day.product_ids[0])!.GetLevel(),
                    rival.GetSkillLevel(StageId.Usa, SkillManager.instance.GetItem(day.skill_ids[0])!, out _)
                )
            );
        }
    }

    [Fact]
    public void Duel_after_a_surrender_is_recorded_again()
    {
        VS_SaveSystem.MatchEndedBySurrender = VS_SaveSystem.MatchEndedByFault = true;
        FindRival();
        Assert.False(VS_SaveSystem.MatchEndedBySurrender || VS_SaveSystem.MatchEndedByFault);
    }

    [Fact]
    public void Testers_can_choose_which_kind_of_rival_they_meet()
    {
        Duels.SaveMatch(new(Usa, 30, 12, 80, 23, 240, 4, 3, Record().Serialize()));
        VS_SaveSystem.FORCE_TYPE = 1;
        Assert.True(FifteenthRival().IsBot);
        VS_SaveSystem.FORCE_TYPE = 2;
        VS_SaveSystem.MatchDTO? first = null;
        Duels.Matchmaking(Usa, 30, 10, 80, (match, _) => first = match);
        Assert.False(first!.IsBot);
    }

    public static TheoryData<string, Action<GameplayStorage>> ImpossibleDays =>
        new()
        {
            { "no machine 'mill'", static day => day.spot_ids[0] = "mill" },
            { "cannot have level 99", static day => day.product_levels[0] = 99 },
            { "listed twice", static day => day.spot_ids[1] = day.spot_ids[0] },
            { "has no level", static day => day.skill_levels.Clear() },
            { "no clothes 'suit_boy_glass'", static day => day.outfit_selections[4] = "suit_boy_glass" },
            {
                "not on the rival's side",
                static day => day.gameplay_events_queue.Enqueue(new(1, "desk-slot0", true, 0, 0))
            },
            { "a tap at -1 seconds", static day => day.gameplay_events_queue.Enqueue(new(-1, "_pu", true, 0, 0)) },
            { "pays twice", static day => day.gameplay_collects_dict.Add(new(4, 1, 1)) },
            { "paid only 4 coins", static day => day.StoreDeskCollect(4, 1) },
            { "coins are impossible", static day => day.StoreDeskCollect(5, 100_000_000) },
        };

    [Theory, MemberData(nameof(ImpossibleDays))]
    public void Impossible_recorded_day_is_refused_with_its_reason(string reason, Action<GameplayStorage> damage)
    {
        var day = Record();
        damage(day);
        Assert.Contains(reason, $"{Send(day.Serialize())}");
        Assert.True(FifteenthRival().IsBot);
    }

    [Fact]
    public void Recorded_day_that_is_damaged_or_from_another_version_is_refused()
    {
        var valid = Record().Serialize();
        Assert.Contains("cannot be read", $"{Send(valid[..^20])}");
        Assert.Contains("cannot be read", $"{Send(valid.Replace("\"spot_ids\":[", "\"spot_ids\":null,\"other\":["))}");
        Assert.Contains("edition 54", $"{Send(valid, edition: 54)}");
        Assert.Contains("no cafe 'Mars'", $"{Send(valid, cafe: "Mars")}");
        Assert.Contains("no machine", $"{Send(valid, cafe: "Japan")}");
        Assert.Contains(
            "'score'",
            $"{Call("saveMatchBM2", ("stage_id", Usa), ("level", 30), ("recipes", 1), ("stars", 1), ("version", 55), ("datax", valid))}"
        );
    }

    [Fact]
    public void Result_or_advert_without_a_duel_is_refused_by_the_server()
    {
        Duel(500, 400);
        (string, object)[] score =
        [
            ("stage_id", Usa),
            ("level", 30),
            ("stars", 80),
            ("me_score", 500),
            ("op_score", 400),
            ("ticket", 0),
            ("datax", CreateLook()),
            ("version", 1),
        ];
        Assert.Contains("no duel is in progress", $"{Call("saveScoreBM2", score)}");
        Duels.SaveScoreAds(Usa);
        Frame();
        Assert.Contains("no advert", $"{Call("saveScoreBMAds", ("stage_id", Usa), ("version", 1))}");
        Duels.LoadRanking(Usa, Assert.True);
        Assert.Equal(180, Duels.LoadedRanking[0]?.score);
    }
}
