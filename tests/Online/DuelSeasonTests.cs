/*
 * Plays duel seasons against the local server and checks points, ranking, prizes and matchmaking.
 * The prize tests share one path: score points with Duel, move the calendar past the season's end
 * with Wait, fill LoadedPrize with LoadWinners, then call ClaimPrize and PrizePaid. That order
 * matters, because a prize that was claimed but not reported as paid is offered again. A season
 * lasts 14 days and the tests begin in the ninth with 6 days and 15 hours left, so Wait(days: 14)
 * reaches the same moment of the tenth. Ranking returns freshly loaded rows, with the player's own
 * row first.
 */
using System.Text.Json.Nodes;

namespace Kettlorum.Tests.Online;

public class DuelSeasonTests : LocalServerTest
{
    /// <summary>
    /// Marks the ranking dirty first, so that points scored since the last load are included. The
    /// rows are read right after LoadRanking, so its callback must have run by then. OfType drops
    /// null rows.
    /// </summary>
    static List<VS_SaveSystem.RankingDTO> Ranking()
    {
        Duels.SetRankingDirty();
        Duels.LoadRanking(Usa, Assert.True);
        return [.. Duels.LoadedRanking.OfType<VS_SaveSystem.RankingDTO>()];
    }

    /// <summary>
    /// Moves the test calendar and does not pause. Negative days turn the clock back.
    /// </summary>
    void Wait(int days) => Calendar.Advance(TimeSpan.FromDays(days));

    [Fact]
    public void Frequent_duels_improve_the_rank_and_win_a_prize_that_is_paid_once()
    {
        var first = Ranking();
        // Behind everyone who has points.
        Assert.Equal((0, true, true), (first[0].score, first[0].isMe, first[0].rank >= first.Count));
        for (var duel = 0; duel < 14; duel++)
            Duel(ownScore: 500, rivalScore: 400);
        // A lost duel adds no points: the sum below has 14 terms for the 14 wins, which is 3679. A
        // win is worth more each time, from 160 up to 280, where it stays for the last ten.
        Duel(ownScore: 0, rivalScore: 400);
        Assert.Equal(160 + 203 + 241 + 275 + 10 * 280, Ranking()[0].score);
        // The player appears twice, in the own row at index 0 and once more among the cooks, and
        // both must show the same rank.
        Assert.Equal([Ranking()[0].rank], from place in Ranking().Skip(1) where place.isMe select place.rank);
        var japan = $"{StageId.Japan}";
        Duels.LoadWinners(japan, static (_, _) => { }); // The player enters the lobby of another cafe.
        Duels.LoadRanking(japan, Assert.True);
        // Points are kept per cafe, so the 3679 from Usa do not count here.
        Assert.Equal(0, Duels.LoadedRanking[0]!.score);

        Wait(days: 14);
        Assert.Equal(0, Ranking()[0].score);
        Duels.LoadWinners(Usa, static (success, _) => Assert.True(success));
        var prize = Duels.LoadedPrize;
        Assert.Equal((10, 9, 9, 1), (prize.current_season, prize.prize_season, prize.winners_season, prize.rank));
        // The same time is left as at the start of the test, because exactly one season length has
        // passed.
        Assert.Equal(new TimeSpan(6, 15, 0, 0), TimeSpan.FromSeconds(prize.time_left));
        Assert.Equal("New cook", Duels.LoadedWinners[0]?.name);
        Assert.Equal(
            (2000, 500, 0),
            (Duels.GetTournamentPrize(1).value, Duels.GetTournamentPrize(10).value, Duels.GetTournamentPrize(11).value)
        );

        var paid = new List<int>();
        // Stores the rank on success and -1 on failure, so [1, -1] below means that the first
        // claim won rank 1 and the second was turned down.
        Duels.ClaimPrize(Usa, (success, rank, _) => paid.Add(success ? rank : -1));
        Assert.False(Duels.LoadedPrize.HasPrize); // Otherwise, the lobby would pay it again.
        Duels.PrizePaid(Usa);
        Duels.LoadWinners(Usa, static (_, _) => { });
        Duels.ClaimPrize(Usa, (success, rank, _) => paid.Add(success ? rank : -1));
        Assert.Equal([1, -1], paid);
    }

    /// <summary>Otherwise, giving up would bring weaker rivals each time, and with them the season's cup.</summary>
    [Fact]
    public void Giving_up_a_duel_does_not_lower_the_players_strength()
    {
        // The win after this loss brings 160 points, as much as a first win without a loss before
        // it. A lowered strength would show up as a different number.
        Duel(ownScore: 0, rivalScore: 400);
        Duel(ownScore: 500, rivalScore: 400);
        Assert.Equal(160, Ranking()[0].score);
    }

    [Fact]
    public void Tournament_chest_pays_exactly_the_range_that_it_announces()
    {
        Duels.LoadWinners(Usa, static (_, _) => { });
        // Draws 400 times, so that both ends of the range turn up. Comparing the smallest and
        // largest draw with the announced range catches a range that is too wide as well as one
        // that is too narrow.
        var gems = Enumerable
            .Range(0, 400)
            .Select(static draw =>
            {
                Duels.GetTournamentChestPrize(rank: 3, out _, out var money, out _, out _);
                return (int)money.Single(static prize => prize.currency_id == CurrencyId.Gems).value;
            })
            .ToList();
        Assert.Equal(
            Duels.GetTournamentChestPossiblePrizes(3)!.prizes.Single(static prize => prize.unit == "GEMS").Range,
            (gems.Min(), gems.Max())
        );
        Duels.GetTournamentChestPrize(rank: 3, out _, out _, out _, out var powerUps);
        Assert.Equal([2, 2, 2, 2], powerUps.Select(static powerUp => powerUp.quantity));
    }

    [Theory]
    [InlineData(10, true), InlineData(11, false)]
    public void Best_ten_cooks_of_a_season_win_a_prize(int place, bool wins)
    {
        // The steps below edit the player's stored points, so a record with points has to exist
        // first.
        Duel(ownScore: 500, rivalScore: 400);
        // Leaves one hour of the season. The neighbours' scores read now have to be their final
        // ones, or the place set up below would shift before the season ends.
        Calendar.Advance(TimeSpan.FromHours(6 * 24 + 14)); // The last evening of the season is over.
        var neighbours = Ranking().Skip(1).Where(static cook => !cook.isMe).ToList();
        const string Key = "duels_Usa_player";
        var stored = JsonNode.Parse(serverData.Text(Key))!;
        // For place 10 the player gets the score of neighbours[9]. Nine cooks stay ahead and the
        // tied one falls behind, which makes the player tenth. Place 11 works the same way with
        // neighbours[10] and wins nothing, so the rank is 0.
        stored["Points"]!["9"] = neighbours[place - 1].score; // A neighbour with as many points is ranked below.
        serverData.Set(Key, stored.ToJsonString());
        Wait(days: 1);
        Duels.LoadWinners(Usa, static (_, _) => { });
        Assert.Equal(wins ? place : 0, Duels.LoadedPrize.rank);
    }

    [Fact]
    public void Player_with_the_name_of_a_neighbour_still_has_a_row_in_the_ranking()
    {
        LevelManager.instance.Stage = StageId.Usa;
        var ranking = Ranking();
        // The list is new but its rows are the objects from LoadedRanking, so the changed name is
        // visible there too. The panel must therefore not find the player's row by name.
        ranking[0].name = ranking[1].name;
        var panel = SceneObject.Build<BmPanelRanking>("ranking", static root => root.Add(new BmPanelRanking()));
        Frame();
        Assert.NotNull(panel.Object.Find("list/me"));
    }

    /// <summary>In the last case, the claim never reached the server.</summary>
    [Theory]
    [
        InlineData(SimulatedResponse.Answers, false, 1),
        InlineData(SimulatedResponse.Answers, true, 0),
        InlineData(SimulatedResponse.Refuses, false, 1)
    ]
    public void Duel_prize_that_was_claimed_but_never_paid_is_offered_again(
        SimulatedResponse response,
        bool isPaid,
        int offered
    )
    {
        for (var duel = 0; duel < 14; duel++)
            Duel(ownScore: 500, rivalScore: 400);
        Wait(days: 14);
        Duels.LoadWinners(Usa, static (_, _) => { });
        Server.ResponseMode = response;
        Duels.ClaimPrize(Usa, static (_, _, _) => { });
        if (isPaid)
            Duels.PrizePaid(Usa);
        // Saves between claim and payment for an unrelated reason. The open claim has to survive
        // this save and the new start in Begin.
        SaveManager.instance.Save(saveCloud: false, "something else");
        Frame();

        Begin();
        Duels.LoadWinners($"{StageId.Japan}", static (_, _) => { });
        Assert.Equal(0, Duels.LoadedPrize.rank); // The player has not duelled there.
        Duels.LoadWinners(Usa, static (_, _) => { });
        Assert.Equal(offered, Duels.LoadedPrize.rank);
        var paid = 0;
        if (offered > 0)
            Duels.ClaimPrize(Usa, (_, rank, _) => paid = rank);
        Assert.Equal(offered, paid);
        // Also runs in the case that was paid before, where a second report must change nothing.
        Duels.PrizePaid(Usa);
        Duels.LoadWinners(Usa, static (_, _) => { });
        Assert.Equal(0, Duels.LoadedPrize.rank);
    }

    [Fact]
    public void Two_waiting_duel_prizes_are_both_paid_even_if_the_game_ends_during_the_first()
    {
        for (var season = 0; season < 2; season++)
        {
            for (var duel = 0; duel < 14; duel++)
                Duel(ownScore: 500, rivalScore: 400);
            Wait(days: 14);
        }
        Duels.LoadWinners(Usa, static (_, _) => { });
        Duels.ClaimPrize(Usa, static (_, _, _) => { });
        SaveManager.instance.Save(saveCloud: false, "something else");
        Frame();

        Begin();
        var paid = new List<int>();
        // Two prizes wait, from seasons 9 and 10, and the third round must find none. The expected
        // list also fixes the order: the older season is paid first, although its claim was
        // interrupted.
        for (var i = 0; i < 3; i++)
        {
            Duels.LoadWinners(Usa, static (_, _) => { });
            if (!Duels.LoadedPrize.HasPrize)
                continue;
            Duels.ClaimPrize(Usa, (_, _, _) => paid.Add(Duels.LoadedPrize.prize_season));
            Duels.PrizePaid(Usa);
        }
        Assert.Equal([9, 10], paid);
    }

    [Fact]
    public void Place_among_the_best_twenty_completes_a_mission()
    {
        LevelManager.instance.Stage = StageId.Usa;
        for (var duel = 0; duel < 14; duel++)
            Duel(ownScore: 500, rivalScore: 400);
        SceneObject.Build("ranking", static root => root.Add(new BmPanelRanking()));
        Frame();
        Assert.Equal(1, MissionProgress(35));
    }

    [Fact]
    public void Ranking_that_could_not_be_loaded_is_loaded_when_its_page_is_opened_again()
    {
        LevelManager.instance.Stage = StageId.Usa;
        Server.ResponseMode = SimulatedResponse.Refuses;
        var page = SceneObject.Build("ranking", static root => root.Add(new BmPanelRanking()));
        Frame();
        Server.ResponseMode = SimulatedResponse.Answers;
        // Switching the page off and on stands for opening it again. The server answers by now, so
        // this second load can succeed.
        page.Active = false;
        page.Active = true;
        Frame();
        Assert.NotNull(page.Find("list"));
    }

    /// <summary>The server is asked for prizes on every way to a map, so this must stay cheap.</summary>
    [Fact]
    public void Seasons_without_a_prize_are_searched_only_once()
    {
        // One win per season gives points but no prize, as the Assert.Empty below confirms. The
        // first search has 20 seasons to go through, and the second may allocate at most a
        // twentieth of its bytes.
        for (var season = 0; season < 20; season++)
        {
            Duel(ownScore: 500, rivalScore: 400);
            Wait(days: 14);
        }
        var firstBytes = MeasureAllocation();
        var secondBytes = MeasureAllocation();
        Assert.InRange(secondBytes, 0, firstBytes / 20);

        static long MeasureAllocation()
        {
            var before = GC.GetAllocatedBytesForCurrentThread();
            Assert.Empty((IEnumerable<object?>)Call("findPrizesBM")!);
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    [Fact]
    public void Duel_season_can_still_be_won_after_the_clock_was_ahead_for_a_while()
    {
        Duel(ownScore: 500, rivalScore: 400);
        Wait(days: 14);
        // This search sees season 9 as over and without a prize. That result must not stick,
        // because the clock goes back and 14 more wins in the same season earn one.
        Assert.Empty((IEnumerable<object?>)Call("findPrizesBM")!);
        Wait(days: -14);
        for (var duel = 0; duel < 14; duel++)
            Duel(ownScore: 500, rivalScore: 400);
        Wait(days: 14);
        Assert.Single((IEnumerable<object?>)Call("findPrizesBM")!);
    }

    /// <summary>Nobody would believe in a ranking that never changes, or in which places change at random.</summary>
    [Fact]
    public void Neighbours_overtake_each_other_in_the_ranking_and_the_strongest_end_on_top()
    {
        Wait(days: -7); // Monday of the ninth season, in the morning.
        Assert.Single(Ranking());
        var lastLeaders = new List<string>();
        var changes = 0;
        var points = new Dictionary<string, int>();
        for (var day = 0; day < 13; day++)
        {
            Wait(days: 1);
            var ranking = Ranking().Skip(1).ToList();
            Assert.All(ranking, place => Assert.True(place.score >= points.GetValueOrDefault(place.name)));
            ranking.ForEach(place => points[place.name] = place.score);
            Assert.Equal(
                ranking.Select(static place => place.score).OrderDescending(),
                ranking.Select(static place => place.score)
            );
            var leaders = ranking.Take(5).Select(static place => place.name).ToList();
            // On the first day the leaders are compared with an empty list, which counts as a
            // change once anyone has points. With one comparison a day, 13 is the highest possible
            // count.
            if (!leaders.SequenceEqual(lastLeaders))
                changes++;
            lastLeaders = leaders;
        }
        Assert.InRange(changes, 6, 13);
        // Takes the strength from after season 8, which the results of season 9 cannot influence.
        // The top three only need to be among the eight strongest, which leaves room for luck.
        var strongest = Neighbours
            .DuelingIn(StageId.Usa, 9)
            .OrderByDescending(static cook => cook.StrengthAfter(8))
            .Take(8)
            .Select(static cook => cook.Name);
        Assert.Empty(lastLeaders.Take(3).Except(strongest));
    }

    [Theory]
    [InlineData(500, 7, 8), InlineData(300, 0, 0)]
    public void Rivals_soon_become_as_good_as_the_player_and_rarely_repeat(int coins, int weakest, int strongest)
    {
        var rivals = new List<(string Name, int Bot)>();
        for (var duel = 0; duel < 40; duel++)
        {
            VS_SaveSystem.MatchDTO? rival = null;
            Duels.Matchmaking(Usa, 30, 10, 80, (match, _) => rival = match);
            Assert.True(rival?.IsBot);
            rivals.Add((rival!.Neighbour!.Name, rival.BotDifficulty));
            Score(coins, 400);
        }
        // Starts at 3 so that three earlier rivals exist. A rival may return after three others,
        // but 40 duels need at least 15 different names.
        for (var duel = 3; duel < rivals.Count; duel++)
            Assert.DoesNotContain(rivals[duel].Name, rivals[(duel - 3)..duel].Select(static rival => rival.Name));
        Assert.InRange(rivals.DistinctBy(static rival => rival.Name).Count(), 15, 40);
        // Skips the first five duels, in which the difficulty is still adapting. Winning 500 to
        // 400 leads to levels 7 and 8, losing 300 to 400 keeps it at 0.
        Assert.All(rivals[5..], rival => Assert.InRange(rival.Bot, weakest, strongest));
    }

    [Fact]
    public void Player_who_starts_over_meets_beginners_again()
    {
        for (var duel = 0; duel < 14; duel++)
            Duel(ownScore: 500, rivalScore: 400);
        // Only the star count tells that the player started over. With 80 stars the same wins lead
        // to levels 7 and 8, but 30 stars must bring it down to 2.
        Duels.Matchmaking(Usa, 30, 10, stars: 30, static (match, _) => Assert.Equal(2, match!.BotDifficulty));
    }
}
