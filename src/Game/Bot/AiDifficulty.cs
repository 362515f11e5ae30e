namespace Kettlorum.Game.Bot;

/// <summary>How good a bot is: what it owns, as shares of what the player could still improve, and how quickly it notices things.</summary>
public class AiDifficulty
{
    /// <summary>No two begin with the same letter, for by that a match is reported.</summary>
    public string name = "";

    /// <summary>How likely it thinks of refilling trays when it looks round.</summary>
    public float chanceToRestock = .9f;

    public RangedFloat machineUpgrades = new(.3f, .6f);
    public RangedFloat skillUpgrades = new(.3f, .6f);
    public RangedFloat outfitSkillUpgrades = new(.3f, .6f);

    /// <summary>Portions that were cooked with spices.</summary>
    public RangedInt productEmpowers = new(10, 25);

    public RangedInt powerupSlots = new(0, 2);

    /// <summary>Seconds.</summary>
    public RangedFloat reactionTime = new(.2f, .3f);
    public RangedFloat orderReadingTime = new(.4f, .6f);
    public RangedFloat tryPowerUpCooldown = new(30, 60);

    /// <summary>The preset whose clothes it may wear, see <see cref="OutfitPresets"/>.</summary>
    public int outfitPreset;

    /// <summary>All skills from the weakest on: content/bots.json.</summary>
    public static IReadOnlyList<AiDifficulty> All => all.Value;

    static readonly PerGame<AiDifficulty[]> all = new(static () => Content.Read<AiDifficulty[]>("bots.json"));

    /// <summary>A cook who is as good, and has somebody's habit.</summary>
    internal AiDifficulty With(Neighbours.Habit habit) =>
        new()
        {
            name = name,
            outfitPreset = outfitPreset,
            chanceToRestock = Math.Min(1, chanceToRestock * habit.ChanceToRestock),
            machineUpgrades = Share(machineUpgrades, habit.MachineUpgrades),
            skillUpgrades = Share(skillUpgrades, habit.SkillUpgrades),
            outfitSkillUpgrades = outfitSkillUpgrades,
            productEmpowers = Count(productEmpowers, habit.ProductEmpowers, int.MaxValue),
            powerupSlots = Count(powerupSlots, habit.PowerupSlots, 3),
            reactionTime = Times(reactionTime, habit.ReactionTime),
            orderReadingTime = Times(orderReadingTime, habit.OrderReadingTime),
            tryPowerUpCooldown = Times(tryPowerUpCooldown, habit.TryPowerUpCooldown),
        };

    static RangedFloat Times(RangedFloat range, float factor) => new(range.min * factor, range.max * factor);

    static RangedFloat Share(RangedFloat range, float factor) =>
        new(Math.Min(1, range.min * factor), Math.Min(1, range.max * factor));

    static RangedInt Count(RangedInt range, float factor, int most) =>
        new(Math.Min(most, (int)MathF.Round(range.min * factor)), Math.Min(most, (int)MathF.Round(range.max * factor)));
}

/// <summary>Goes from the weakest to the best in steps, to see what each is worth.</summary>
public sealed class AiDifficultyEndlessMode : AiDifficulty
{
    /// <summary>How fast its days pass.</summary>
    public float Timescale = 10;

    public Iterator[] iterators = [];

    readonly Dictionary<string, Iterator> dict_iterators = [];

    /// <summary>The usual steps, from nothing to everything that could be bought.</summary>
    internal static AiDifficultyEndlessMode Usual =>
        new() { iterators = [new() { id = "machines", maxRepeats = 4 }, new() { id = "skills", maxRepeats = 4 }] };

    /// <summary>Begins again, with nothing.</summary>
    public void Reset()
    {
        dict_iterators.Clear();
        foreach (var iterator in iterators)
        {
            iterator.Property = iterator.id switch
            {
                "machines" => machineUpgrades,
                "skills" => skillUpgrades,
                "outfit-skills" => outfitSkillUpgrades,
                _ => null,
            };
            if (iterator.Property is not null)
                dict_iterators[iterator.id] = iterator;
        }
        ResetIterators();
    }

    public void ResetIterators() => Array.ForEach(iterators, static iterator => iterator.SetIteration(0));

    /// <summary>One step further. True when all were at their last, and begin again.</summary>
    public bool Next()
    {
        var isOver = true;
        foreach (var iterator in iterators)
            isOver &= iterator.Next();
        if (isOver)
            ResetIterators();
        return isOver;
    }

    public float GetProgress(string id) => dict_iterators[id].progress;

    /// <summary>Leads one range from 0 to 1.</summary>
    public sealed class Iterator
    {
        /// <summary>"machines", "skills" or "outfit-skills".</summary>
        public string id = "";

        public int currentIteration;
        public int maxRepeats = 1;

        /// <summary>The value for a step that does not move.</summary>
        public float percentOn0Repeats = 1;

        public RangedFloat? Property;

        public float progress { get; private set; }

        public void SetIteration(int i)
        {
            currentIteration = i;
            SetPropertyValue(maxRepeats < 1 ? percentOn0Repeats : (float)i / maxRepeats);
        }

        public void SetPropertyValue(float value)
        {
            if (Property is not { } range)
                return;
            progress = range.min = range.max = value;
        }

        /// <summary>True when it was at its last step.</summary>
        public bool Next()
        {
            if (currentIteration + 1 > maxRepeats)
                return true;
            SetIteration(currentIteration + 1);
            return false;
        }
    }
}
