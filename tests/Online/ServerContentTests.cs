namespace Kettlorum.Tests.Online;

public class ServerContentTests : LocalServerTest
{
    [Fact]
    public void Every_neighbour_has_existing_clothes_a_dance_a_habit_and_texts()
    {
        var broken = new List<string>();
        foreach (var cook in Neighbours.All)
        {
            var look = cook.CreateOutfit();
            foreach (var name in cook.Look.Where(name => !look.outfit_selections.Contains(name)))
                broken.Add($"{cook.Name} cannot wear '{name}'");
            if (DanceManager.instance.Dances.GetSelection(cook.Dance) is null)
                broken.Add($"{cook.Name} cannot dance '{cook.Dance}'");
            if (Neighbours.Habits.All(habit => habit.Id != cook.Habit))
                broken.Add($"{cook.Name} has no habit '{cook.Habit}'");
            if (cook.Says is { } text)
                LocalizationManager.instance.GetText(text);
        }
        foreach (
            var (key, count) in Neighbours
                .All.SelectMany(static cook => (string[])[cook.Name, $"{cook.Id}"])
                .CountBy(static key => key)
        )
            if (count > 1)
                broken.Add($"{count} neighbours have the name or id {key}");
        foreach (var cafe in CafeList.All.Where(static cafe => Neighbours.GetCooks(cafe).Count != 10))
            broken.Add($"{Neighbours.GetCooks(cafe).Count} neighbours live in {cafe}, not 10");
        Assert.True(broken.Count == 0, string.Join('\n', broken));
        foreach (var text in DuelTable.Read().Locas.Concat(Neighbours.Habits.Select(static habit => habit.Text)))
            LocalizationManager.instance.GetText(text);
    }

    [Fact]
    public void Every_cafe_has_a_fame_road_of_ten_days_with_rules()
    {
        foreach (var cafe in CafeList.All)
        {
            var road = FameRoads.Of(cafe);
            Assert.Equal(Enumerable.Range(41, 10), road.Select(static day => day.Level));
            Assert.All(road, static day => Assert.True(day is { Qc: > 10, Coins: > 100, Rules.Count: > 0 }));
        }
    }
}
