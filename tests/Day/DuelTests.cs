using System.Text.Json;

namespace Kettlorum.Tests.Day;

public class DuelTests : Diner
{
    /// <summary>
    /// Plays a day with one click of each kind, a machine that is used with a burnt dish in hand, and a guest who pays.
    /// Returns what was recorded.
    /// </summary>
    static JsonElement Play(ScreenGameLoader.Destination kind)
    {
        ScreenGameLoader.destination = kind;
        Human.PrepareData();
        Human.GameRun();
        Hands.GrabProduct(new("Coffee_Usa", new ProductGame("food/coffee"), burnt: true));
        Human.OnPokeClick("oven", null);
        Human.OnPokeClick("desk-slot0", new Parameters().AddInt("tko", 1).AddFloat("pat", 7.5f));
        Human.OnSlotCollect("desk-slot0");
        Human.OnPowerUpClick(2);
        Human.OnPoke("oven", Hands, MachineStates.Production, true, 1.5f);
        Human.OnTakeOrderCollect(4, 3);
        Human.OnDeskCollect(4, 20);
        Human.GameClose(StageId.Usa, _money_game: 23, _money_gems_game: 0, _money_supplies_game: 0, _time_game: 60);
        return JsonDocument.Parse(Human.GameplayStorage.Serialize()).RootElement;
    }

    [Fact]
    public void Duel_is_recorded_for_replay_in_the_second_players_place()
    {
        Open();
        Play(ScreenGameLoader.Destination.VS); // An earlier duel leaves nothing behind.
        Hands.UngrabAll();
        OutfitManager.instance.Adquire(OutfitManager.OutfitId.Suits_Boy, "suit_boy_diner"); // It makes the cook faster.
        var match = Play(ScreenGameLoader.Destination.VS);
        Assert.Equal(
            ["desk-slot0_p2", "_pu"],
            match
                .GetProperty("gameplay_events_queue")
                .EnumerateArray()
                .Select(static tap => tap.GetProperty("Name").GetString())
                .Skip(2)
        );
        var order = match.GetProperty("gameplay_events_queue")[1];
        Assert.Equal(
            (1, 7.5f),
            (order.GetProperty("IntValue").GetInt32(), order.GetProperty("FloatValue").GetSingle())
        );
        Assert.Equal(
            """{"ObjectPoke":"oven_p2","PlayerCarry":["Burned_Coffee_Usa","None"],"MacState":"production","MacLock":true,"MacProdDT":1.5}""",
            match.GetProperty("gameplay_pokes_queue")[0].GetRawText()
        );
        Assert.Equal(20, match.GetProperty("gameplay_collects_dict")[0].GetProperty("OrderMoney").GetInt32());
        Assert.Equal(
            ("Male", 12, 2),
            (
                match.GetProperty("gender").GetString(),
                match.GetProperty("outfit_ids").GetArrayLength(),
                match.GetProperty("outfitSkillValues_ids").GetArrayLength()
            )
        );
    }

    [Fact]
    public void Ordinary_day_is_not_recorded()
    {
        Open();
        var match = Play(ScreenGameLoader.Destination.Single);
        Assert.Equal(
            (0, "", 23),
            (
                match.GetProperty("gameplay_events_queue").GetArrayLength(),
                match.GetProperty("gender").GetString(),
                Human.MoneyGame
            )
        );
    }

    [Theory]
    [InlineData(10, 10, false, 1)]
    [InlineData(0, 0, false, -1)]
    [InlineData(9, 10, false, -1)]
    [InlineData(50, 10, true, -1)]
    public void Duel_with_equal_scores_is_won_unless_nobody_scored_or_the_rival_left(
        int ownScore,
        int rivalScore,
        bool rivalLeft,
        int winner
    )
    {
        Open();
        if (rivalLeft)
            Human.OnP2Surrender();
        Human.GameResult(null, StageId.Usa, ownScore, rivalScore);
        Assert.Equal(winner, MissionTrackerInGame.is_bm_winner);
        Assert.Equal(1, SaveManager.instance.GetDataInt("bm_progress"));
    }
}
