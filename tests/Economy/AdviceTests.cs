namespace Kettlorum.Tests.Economy;

public class AdviceTests : Evening
{
    [Fact]
    public void Advice_names_the_latest_machine_without_an_upgrade()
    {
        Begin(spots: [Spot("old", level: 1), Spot("new", level: 1), Spot("twin", level: 1)]);
        var advice = AdviseManager.instance;
        advice.advise_machines = [new("new", StageId.Usa, 8), new("old", StageId.Usa, 5), new("twin", StageId.Usa, 8)];
        Assert.Equal(["", "old", "twin"], new[] { 4, 5, 8 }.Select(day => advice.Get_Machine_Advise(StageId.Usa, day)));
        foreach (var next in new[] { "new", "old", "" })
        {
            Spots.GetItem(advice.Get_Machine_Advise(StageId.Usa, 9))!.Upgrade(StageId.Usa, saveOnDisk: true);
            Assert.Equal(next, advice.Get_Machine_Advise(StageId.Usa, 9));
        }
    }

    [Fact]
    public void Advice_exists_for_every_cafe_and_names_machines_that_the_player_has_by_then()
    {
        Begin();
        foreach (var (machine, cafe, day) in AdviseManager.instance.advise_machines)
        {
            LevelManager.instance.Stage = cafe;
            LevelManager.instance.GetStage()!.Day = day;
            Spots.EvalPreviousGifts();
            Assert.True(Spots.GetItem(machine)?.GetLevel() == 1, $"{machine} has not come by day {day}.");
        }
        // There is no advice for the food truck, because its kitchen is different on every tour.
        Assert.Equal(
            Enum.GetValues<StageId>()
                .Where(static cafe =>
                    cafe is not (StageId.None or StageId.FTR)
                    && Spots.GetItems(cafe).Exists(static spot => spot.fab_data?.Get<MachineSpotData>() is not null)
                ),
            AdviseManager.instance.advise_machines.Select(static advice => advice.stage).Distinct()
        );
    }
}
