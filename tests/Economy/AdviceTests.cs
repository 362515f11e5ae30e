namespace Kettlorum.Tests.Economy;

public class AdviceTests : Evening
{
    [Fact]
    public void The_latest_machine_that_is_still_as_it_came_is_worth_improving()
    {
        Begin(spots: [Spot("old", level: 1), Spot("new", level: 1), Spot("twin", level: 1)]);
        var advice = AdviseManager.instance;
        advice.advise_machines = [new("new", StageId.Usa, 8), new("old", StageId.Usa, 5), new("twin", StageId.Usa, 8)];
        Assert.Equal(["", "old", "twin"], new[] { 4, 7, 9 }.Select(day => advice.Get_Machine_Advise(StageId.Usa, day)));
        foreach (var next in new[] { "new", "old", "" })
        {
            Spots.GetItem(advice.Get_Machine_Advise(StageId.Usa, 9))!.Upgrade(StageId.Usa, saveOnDisk: true);
            Assert.Equal(next, advice.Get_Machine_Advise(StageId.Usa, 9));
        }
    }

    [Fact]
    public void Every_kitchen_has_advice_for_machines_that_have_come_by_then()
    {
        Begin();
        foreach (var (machine, cafe, day) in AdviseManager.instance.advise_machines)
        {
            LevelManager.instance.Stage = cafe;
            LevelManager.instance.GetStage()!.Day = day;
            Spots.EvalPreviousGifts();
            Assert.True(Spots.GetItem(machine)?.GetLevel() == 1, $"{machine} has not come by day {day}.");
        }
        // Nobody can advise on the food truck: its kitchen is another one on every road.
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
