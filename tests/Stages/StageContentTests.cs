namespace Kettlorum.Tests.Stages;

/// <summary>Follows every reference in the content of the cafes and their days, and lists the broken ones.</summary>
public class StageContentTests : Evening
{
    /// <summary>What the missions of a season ask for in its cafe.</summary>
    sealed record MissionCafe(StageId Stage, string[] Recipes, string[] Machines);

    readonly List<string> broken = [];

    public StageContentTests() => Begin();

    void Check(bool isValid, string problem)
    {
        if (!isValid)
            broken.Add(problem);
    }

    [Fact]
    public void All_references_of_every_cafe_exist()
    {
        var texts = LocalizationManager.instance.Identifiers;
        var values = Content.Text("remote.json");
        foreach (var cafe in LevelManager.instance.stages)
        {
            foreach (var text in new[] { cafe.title, cafe.title_gentle })
                Check(texts.Contains(text), $"{cafe.stage_id}: no text '{text}'");
            foreach (var board in cafe.minigames)
                Check(Content.Has($"coffee/{board:00}.json"), $"{cafe.stage_id}: no board {board} of the coffee game");
            foreach (var value in cafe.Clalibration_Ids.Append(cafe.Time_Id))
                Check(value == "" || values.Contains($"\"{value}\""), $"{cafe.stage_id}: no value '{value}'");
        }
        foreach (var cafe in Content.Read<MissionCafe[]>("mission_cafes.json"))
        {
            foreach (var dish in cafe.Recipes)
                Check(
                    Products.GetItem(dish)?.IsAvailableInStage(cafe.Stage) == true,
                    $"{cafe.Stage}: missions ask for '{dish}', which is no dish there"
                );
            foreach (var machine in cafe.Machines)
                Check(
                    Spots.GetItem(machine)?.IsAvailableInStage(cafe.Stage) == true,
                    $"{cafe.Stage}: missions ask for '{machine}', which does not stand there"
                );
        }
        Assert.True(broken.Count == 0, string.Join('\n', broken));
        Assert.Equal(CafeList.All.Count, LevelManager.instance.stages.Length);
    }

    [Fact]
    public void Every_day_of_every_cafe_has_valid_guests_stars_and_gifts()
    {
        foreach (var files in LevelManager.instance.list_stageData)
        foreach (var file in files.stage_levels.Append(files.stage_level))
        {
            var data = LevelManager.instance.GetStage(files.Stage)!.CreateLevels(file.text);
            Check(data.levels.Length == 41, $"{file.name}: {data.levels.Length} entries");
            for (var day = 1; day < data.levels.Length; day++)
                Check(files.Stage, data.levels[day], $"{file.name}, day {day}");
        }
        Assert.True(broken.Count == 0, string.Join('\n', broken.Distinct()));
    }

    void Check(StageId cafe, LevelData.LevelDTO day, string context)
    {
        Check(
            day is { qc: > 0, time: > 0, tpc: > 0, seed: > 0, ppc.Length: 2 },
            $"{context}: guests without number, time or seed"
        );
        foreach (var odds in new[] { day.ppc, day.burst, day.patience_levels })
            Check(MathF.Abs(odds.Sum() - 1) < .011f, $"{context}: odds that make {odds.Sum()}");
        Check(day.targets.Length == 3, $"{context}: {day.targets.Length} stars");
        var one = day.targets[0].target_score;
        var two = day.targets[1].target_score;
        var three = day.targets[2].target_score;
        Check(one > 0 && one < two && two < three, $"{context}: stars out of order");
        Check(Math.Min(two - one, three - two) >= .12f * three, $"{context}: stars lie on each other");
        Check(
            day.gift_spot == "MacNone" || Spots.GetItem(day.gift_spot)?.IsAvailableInStage(cafe) == true,
            $"{context}: no machine '{day.gift_spot}'"
        );
        Check(
            day.gift_product == "None" || Products.GetItem(day.gift_product)?.IsAvailableInStage(cafe) == true,
            $"{context}: no dish '{day.gift_product}'"
        );
    }

    /// <summary>
    /// By the end of the diner, the player must have been given everything in it, and must have been able to sell each
    /// dish from the day on which it was given.
    /// </summary>
    [Fact]
    public void Diner_gives_away_every_machine_and_dish_in_time()
    {
        var diner = LevelManager.instance.GetStage()!;
        for (var day = 1; day < diner.level_data.levels.Length; day++)
        {
            diner.Day = day;
            Spots.EvalPreviousGifts();
            Products.EvalPreviousGifts();
            Spots.EvalDefaultRecipes();
            Spots.EvalGift();
            Products.EvalGift();
            ProductChartManager.instance.CreateBranches(Human);
            var gift = diner.GetLevel(day)!.gift_product;
            Check(gift == "None" || Human.menu_for_sale.Contains(gift), $"Day {day}: '{gift}' cannot be sold");
        }
        foreach (var dish in Products.GetItems(StageId.Usa).Where(static dish => dish.levels[1].price > 0))
            Check(Human.menu_for_sale.Contains(dish.Id), $"'{dish.Id}' is never sold");
        Assert.True(broken.Count == 0, string.Join('\n', broken));
    }
}
