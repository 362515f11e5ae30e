/*
 * Turns a seed and a difficulty into the bot's kitchen for one match. BuildDatax settles the style
 * of play and the outfit, then runs the Choose methods, which fill the cloned collections that the
 * bot's getters answer from, and finally stores these in a GameplayStorage. The order matters
 * twice: the Choose methods read Skill, gender and outfitSelection, which must be set before them,
 * and they share one Random, so an extra or moved draw changes what is chosen after it. Upgrades
 * are made on clones, without saving to disk.
 */
namespace Kettlorum.Game.Bot;

/// <summary>
/// Chooses at random what the bot owns in a match: the player's cafe, with as many upgrades as the bot's difficulty
/// allows.
/// </summary>
public partial class OmniPlayerAI
{
    const int MostOutfitSkill = 5;
    /// <summary>
    /// The four outfit skills at five points each make 20 steps, so a fraction of 1 can fill them
    /// all from nothing.
    /// </summary>
    const int OutfitSteps = 20;

    bool isBuilt;

    /// <summary>
    /// Chooses everything that the bot owns. Returns it as a serialised <see cref="GameplayStorage"/> without any
    /// recorded taps.
    /// </summary>
    public string BuildDatax()
    {
        var stage = LevelManager.instance.Stage;
        // Otherwise the seed stays as it is, and the bot repeats the same draws.
        if (randomizeSeed)
            seed = Chance.Shared.Next(0, int.MaxValue - 1);
        var random_upgrade = new Random(seed);
        ApplyHabit();
        // Neither way of finding an outfit draws from random_upgrade, so the choices below start
        // from the same state for a given seed.
        var outfit = neighbour is not null
            ? OutfitPresets.Preset.Of(neighbour.CreateOutfit())
            : OutfitPresets.Shared.GetRandom(seed, difficulty.outfitPreset) ?? new();
        gender = outfit.gender;
        outfitSelection = outfit.GetOutfitSelection();

        ChooseSpots(stage, random_upgrade);
        ChooseProducts(stage, random_upgrade);
        ChooseSkills(stage, random_upgrade);
        ChooseOutfitSkills(random_upgrade);
        ChoosePowerUps(random_upgrade);
        isBuilt = true;

        gameplayStorage = new();
        gameplayStorage.StoreGender(gender);
        gameplayStorage.StoreSpots([.. clonedSpots.Values]);
        gameplayStorage.StoreProducts([.. clonedProducts.Values]);
        gameplayStorage.StoreSkills([.. clonedSkills.Values]);
        gameplayStorage.StoreOutfitSelection(outfitSelection);
        gameplayStorage.StoreDanceSelection(outfit.dance);
        gameplayStorage.StorePowerUpsSelection(powerup_selection);
        return gameplayStorage.Serialize();
    }

    /// <summary>If the bot plays as one of the neighbours, applies that neighbour's style of play.</summary>
    void ApplyHabit()
    {
        // First throws if a neighbour names a habit that the table doesn't have.
        var habit = neighbour is null ? null : Neighbours.Habits.First(habit => habit.Id == neighbour.Habit);
        Skill = habit is null ? difficulty : difficulty.With(habit);
        // AiSortingMachine scales each measure to at most its weight. Without a habit, the time
        // left adds up to 2 to an operation's sum, and distance and spices up to 1 each.
        urgencyWeight = habit?.UrgencyWeight ?? 2;
        proximityWeight = habit?.ProximityWeight ?? 1;
        empowerWeight = habit?.EmpowerWeight ?? 1;
        // Sorting subtracts this for each pending action: at 1, a guest with 10 seconds left and 4
        // actions to go counts as having 6.
        averageActionDuration = habit?.AverageActionDuration ?? 1;
    }

    /// <summary>
    /// Upgrades random items, one level at a time, until the given fraction of all missing levels has been added.
    /// </summary>
    static void Improve<T>(IEnumerable<T> items, Func<T, int> levelsLeft, Action<T> upgrade, float fraction, Random rng)
    {
        var candidates = items.Where(item => levelsLeft(item) > 0).ToList();
        // The cast rounds down: for two items that miss 3 and 5 levels, a fraction of .5 gives 4
        // levels, and .1 gives none.
        for (var levels = (int)(fraction * candidates.Sum(levelsLeft)); levels > 0 && candidates.Count > 0; levels--)
        {
            // The draw is among items, not levels, so an item that misses one level is as likely
            // to be picked as one that misses five.
            var at = rng.Next(candidates.Count);
            upgrade(candidates[at]);
            if (levelsLeft(candidates[at]) <= 0)
                candidates.RemoveAt(at);
        }
    }

    void ChooseSpots(StageId stage, Random rng)
    {
        clonedSpots.Clear();
        foreach (var spot in SpotManager.instance.GetItems(stage))
        {
            if (spot.GetIgnorePoint())
                continue;
            var clone = clonedSpots[spot.Id] = spot.Clone();
            // A machine at level 3 starts again at 1, and one at level 0 stays there, where the
            // filter below keeps it from being upgraded.
            clone.SetLevel(Math.Min(spot.GetLevel(stage), 1), stage);
        }
        Improve(
            clonedSpots.Values.Where(spot => spot.GetLevel(stage) > 0),
            spot => spot.GetRemainingPoints(stage),
            spot => spot.Upgrade(stage, saveOnDisk: false),
            Skill.machineUpgrades.GetRandomValue(rng),
            rng
        );
        foreach (var spot in clonedSpots.Values)
            spot.IsEnter = false;
    }

    void ChooseProducts(StageId stage, Random rng)
    {
        clonedProducts.Clear();
        foreach (var product in ProductManager.instance.GetItems(stage))
            clonedProducts[product.Id] = product.Clone();
        var empowerable = clonedProducts
            .Values.Where(product => product.GetLevel(stage) > 0 && product.empower is { } empower && empower.IsValid())
            .ToList();
        // A dish stays in the list after it's drawn, so it can get several portions. A stock above
        // 0 is also what makes AiSortingMachine prefer the dish.
        for (
            var portions = Skill.productEmpowers.GetRandomValueInclusive(rng);
            portions > 0 && empowerable.Count > 0;
            portions--
        )
            empowerable[rng.Next(empowerable.Count)].empower!.status.stock++;
    }

    void ChooseSkills(StageId stage, Random rng)
    {
        clonedSkills.Clear();
        foreach (var skill in SkillManager.instance.GetItems(stage))
        {
            var clone = clonedSkills[skill.Id] = skill.Clone();
            // Unlike machines, skills start from nothing, so their levels come only from the bot's
            // difficulty and habit.
            clone.SetLevel(0, saveOnDisk: false);
        }
        Improve(
            clonedSkills.Values,
            skill => skill.GetRemainingPoints(stage),
            skill => skill.Upgrade(stage, saveOnDisk: false),
            Skill.skillUpgrades.GetRandomValue(rng),
            rng
        );
    }

    void ChooseOutfitSkills(Random rng)
    {
        clonedOutfitSkills.Clear();
        List<SkillId> skills = [SkillId.Charisma, SkillId.CookSpeed, SkillId.MoveSpeed, SkillId.Negotiation];
        // The additions below need an existing entry, because += throws for a missing key. A skill
        // that clothes can raise must therefore be in this list.
        foreach (var skill in skills)
            clonedOutfitSkills[skill] = 0;
        foreach (var kind in OutfitManager.SlotsOf(gender))
        foreach (
            var (skill, value) in OutfitManager
                .instance.GetItem(kind)
                ?.GetSelection(outfitSelection[kind])
                ?.skill_values
                ?? []
        )
            clonedOutfitSkills[skill] += value;
        for (
            var steps = (int)(Skill.outfitSkillUpgrades.GetRandomValue(rng) * OutfitSteps);
            steps > 0 && skills.Count > 0;
            steps--
        )
        {
            var skill = skills[rng.Next(skills.Count)];
            // Points from clothes count towards the limit: a skill that they bring to 3 takes two
            // more steps, then leaves the draw.
            if (++clonedOutfitSkills[skill] >= MostOutfitSkill)
                skills.Remove(skill);
        }
    }

    void ChoosePowerUps(Random rng)
    {
        // The lobby doesn't show the player's power-ups before the third duel, so until then the rival has none
        // either.
        if (this == Rival && SaveManager.instance.bm_progress.Value < 2)
        {
            powerup_selection = ["none", "none", "none"];
            return;
        }
        var kinds = PowerUpManager.instance.powerUps;
        var chosen = new RandomSelector<PowerUpDTO>(kinds, rng).Select(
            Math.Min(Skill.powerupSlots.GetRandomValueInclusive(rng), kinds.Count)
        );
        // The result has three slots, whatever was drawn: with two power-ups, the last slot is
        // "none", and a fourth would be dropped.
        powerup_selection = [.. Enumerable.Range(0, 3).Select(slot => slot < chosen.Length ? chosen[slot].id : "none")];
    }
}
