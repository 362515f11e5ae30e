namespace Kettlorum.Tests;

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
    public void Advice_speaks_of_machines_that_there_are()
    {
        Begin();
        Assert.All(AdviseManager.instance.advise_machines, static advice => Assert.True(SpotManager.instance.GetItem(advice.id_advise) is not null, advice.id_advise));
    }
}
