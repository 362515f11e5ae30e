namespace Kettlorum.Tests.Online;

public class TruckRaceTests : LocalServerTest
{
    static FTR_SaveSystem Trucks => FTR_SaveSystem.instance;

    static List<FTR_SaveSystem.FTRRankingDTO> Race(bool ofLastSeason = false)
    {
        Trucks.LoadRanking(ofLastSeason, static (success, _) => Assert.True(success));
        return Trucks.LoadedRanking;
    }

    static void LoadSeason()
    {
        Trucks.LoadWinners(static (success, _) => Assert.True(success));
        FoodtruckEventController.instance.evento.StartEvent("");
    }

    [Fact]
    public void Truck_with_the_most_fuel_at_the_end_of_a_tour_wins_its_cup_once()
    {
        Assert.Equal(4, Race().Count);
        LoadSeason();
        Assert.Equal(
            ("blossom-2026-05", "moon-2026-04"),
            (Trucks.LoadedPrize.current_season_id, Trucks.LoadedPrize.EventWinnerId)
        );
        Assert.Equal(21 * 86400 - 9 * 3600, FoodtruckTimerEventController.instance.LeftTime);

        Trucks.SaveScore(level: 3, stars: 80, score: 900, t_score: 700, CreateLook());
        Trucks.SaveScoreAds(100);
        Frame();
        var me = Race().Find(static truck => truck.isMe)!;
        Assert.Equal((5, 1000, 80), (Race().Count, me.score, me.stars));
        Trucks.SaveScoreAds(90_000);
        Frame();
        Assert.All(Race().Skip(1), static truck => Assert.NotNull(truck.GetGameplayStorage()));
        LoadSeason();
        Assert.False(Trucks.LoadedPrize.HasPrize); // The player is in the lead, but the race isn't over.

        Calendar.Advance(TimeSpan.FromDays(28));
        Trucks.SaveScoreAds(500); // For a tour that is already over.
        Frame();
        Assert.Equal((4, 5, true), (Race().Count, Race(ofLastSeason: true).Count, Race(ofLastSeason: true)[0].isMe));
        LoadSeason();
        Assert.Equal((1, "blossom-2026-05"), (Trucks.LoadedPrize.rank, Trucks.LoadedPrize.EventWinnerId));
        Trucks.ClaimPrize(static (success, rank, _) => Assert.Equal((true, 1), (success, rank)));
        Trucks.PrizePaid();
        LoadSeason();
        Assert.False(Trucks.LoadedPrize.HasPrize);
    }

    [Fact]
    public void Fuel_of_a_finished_truck_race_no_longer_changes()
    {
        Calendar.Advance(TimeSpan.FromDays(21)); // The next race has just begun.
        var finish = Fuel();
        Calendar.Advance(TimeSpan.FromDays(7));
        Assert.Equal(finish, Fuel());

        static List<int> Fuel() => Race(ofLastSeason: true).ConvertAll(static truck => truck.score);
    }
}
