namespace Kettlorum.Tests.Bot;

/// <summary>Checks that all recipes, machines and clothes of the bots exist.</summary>
public class BotContentTests : Evening
{
    readonly List<string> problems = [];

    public BotContentTests() => Begin();

    void Check(bool isValid, string problem)
    {
        if (!isValid)
            problems.Add(problem);
    }

    [Fact]
    public void Bots_can_cook_every_dish_of_every_cafe()
    {
        foreach (var cafe in CafeList.All)
        {
            LevelManager.instance.Stage = cafe;
            foreach (var spot in Spots.GetItems(cafe))
                spot.SetLevel(1, cafe);
            foreach (var dish in Products.GetItems(cafe))
                dish.SetLevel(1, cafe);
            ProductChartManager.instance.CreateBranches(Human);
            foreach (var dish in Human.menu_for_sale)
                Check(AiProductBranch.Of(dish) is not null, $"{cafe}: nobody knows how to cook '{dish}'");
        }
        foreach (var (dish, recipe) in AiProductBranch.SpecialRecipes)
        {
            // Some steps also make what a machine must have ready. Such a recipe has to be marked as complete.
            // Otherwise the bot would make that part a second time, and the machine would never be free for the dish.
            foreach (var (i, step) in recipe.Steps.Index())
                Check(
                    recipe.IsComplete
                        || step.Buffet.Length == 0
                        || recipe.Steps.Take(i).All(before => before.Output != step.Buffet),
                    $"{dish}: its steps make '{step.Buffet}' themselves, so they are \"complete\""
                );
            foreach (var step in recipe.Steps)
            {
                Check(Spots.GetItem(step.Machine) is not null, $"{dish}: no machine '{step.Machine}'");
                foreach (var part in new[] { step.Input, step.Backup, step.Output, step.Buffet })
                    Check(part is "" or "None" || Products.GetItem(part) is not null, $"{dish}: no '{part}'");
            }
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
    }

    /// <summary>A duel stores the rival's skill as the first letter of its name.</summary>
    [Fact]
    public void Bot_skills_all_start_with_different_letters() =>
        Assert.Equal(9, AiDifficulty.All.Select(static skill => skill.name[0]).Distinct().Count());

    [Fact]
    public void Bots_belongings_can_be_deserialized_and_depend_only_on_its_skill_and_seed()
    {
        LevelManager.instance.GetStage()!.Day = 30;
        foreach (var skill in AiDifficulty.All)
        {
            var data = Serialize(skill, 7);
            var sameSeed = Serialize(skill, 7);
            var otherSeed = Serialize(skill, 8);
            Assert.Equal(data, sameSeed);
            Assert.NotEqual(data, otherSeed);
            var read = GameplayStorage.Deserialize(data);
            Check(read is not null, $"{skill.name} cannot be read");
            foreach (var (kind, piece) in read!.GetOutfitSelection())
                Check(
                    OutfitManager.instance.GetItem(Enum.Parse<OutfitManager.OutfitId>(kind))?.GetSelection(piece)
                        is not null,
                    $"{skill.name}: no '{piece}' to wear"
                );
        }
        Assert.True(problems.Count == 0, string.Join('\n', problems));
        var (weakest, strongest) = (Read(AiDifficulty.All[0]), Read(AiDifficulty.All[^1]));
        Assert.True(strongest.GetUpgradePoints() > weakest.GetUpgradePoints());
        Assert.True(strongest.GetSkillPoints() > weakest.GetSkillPoints());
        // Better machines give the player an advantage, because the bot doesn't get them too.
        Assert.Equal(SerializeWithMachines(level: 1), SerializeWithMachines(level: 3));

        static string SerializeWithMachines(int level)
        {
            foreach (var spot in Spots.GetItems(StageId.Usa))
                spot.SetLevel(Math.Min(level, spot.levels.Count - 1), StageId.Usa);
            return Serialize(AiDifficulty.All[0], 7);
        }

        static GameplayStorage Read(AiDifficulty skill) => GameplayStorage.Deserialize(Serialize(skill, 7))!;

        static string Serialize(AiDifficulty skill, int seed) =>
            new OmniPlayerAI
            {
                difficulty = skill,
                seed = seed,
                randomizeSeed = false,
            }.BuildDatax();
    }

    [Fact]
    public void Generated_names_are_well_formed()
    {
        Assert.Matches(@"^(\p{Lu}\S+ )?\p{Lu}\S+ \p{Lu}\S+$", UsernameGenerator.ForDuels.Generate());
        Assert.Matches(
            "^TidyOtter[0-9]*$",
            new NicknameGenerator { adjectives = ["tidy"], nouns = ["otter"] }.Generate()
        );
        Assert.Equal("Guest", new NicknameGenerator { fallback = "Guest" }.Generate());
    }

    [Fact]
    public void Bot_wears_the_clothes_of_its_neighbour()
    {
        var neighbour = Neighbours.All.First();
        var storage = GameplayStorage.Deserialize(new OmniPlayerAI { neighbour = neighbour }.BuildDatax())!;
        Assert.Subset(
            storage.GetOutfitSelection().ToHashSet(),
            neighbour.CreateOutfit().GetOutfitSelection().ToHashSet()
        );
    }
}
