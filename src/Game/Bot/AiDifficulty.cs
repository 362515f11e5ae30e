namespace Kettlorum.Game.Bot;

/// <summary>
/// How good a bot is. It has the player's machines and dishes, but not the player's upgrades: it gets a fraction of all
/// that can be bought. Better bots also react faster.
/// </summary>
public class AiDifficulty
{
    /// <summary>The name's first letter must be unique, because match reports contain only that letter.</summary>
    public string name = "";

    /// <summary>The probability that the bot considers refilling machines each time it looks for work.</summary>
    public float chanceToRestock = .9f;

    public RangedFloat machineUpgrades = new(.3f, .6f);
    public RangedFloat skillUpgrades = new(.3f, .6f);
    public RangedFloat outfitSkillUpgrades = new(.3f, .6f);

    /// <summary>How many dishes the bot has cooked with spices before the match.</summary>
    public RangedInt productEmpowers = new(10, 25);

    public RangedInt powerupSlots = new(0, 2);

    /// <summary>Seconds until the bot reacts to a guest or a coin. The two ranges below are in seconds, too.</summary>
    public RangedFloat reactionTime = new(.2f, .3f);
    public RangedFloat orderReadingTime = new(.4f, .6f);
    public RangedFloat tryPowerUpCooldown = new(30, 60);

    /// <summary>
    /// The index of the list in <see cref="OutfitPresets.ai_presets"/> from which the bot's outfit is chosen.
    /// </summary>
    public int outfitPreset;

    /// <summary>All difficulties, from the weakest to the strongest, as listed in content/bots.json.</summary>
    public static IReadOnlyList<AiDifficulty> All => all.Value;

    static readonly PerGame<AiDifficulty[]> all = new(static () => Content.Read<AiDifficulty[]>("bots.json"));

    /// <summary>Returns a copy of this difficulty, adjusted to a neighbour's style of play.</summary>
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

/// <summary>Raises the bot's upgrades step by step from none to all, to measure what each step is worth.</summary>
public sealed class AiDifficultyEndlessMode : AiDifficulty
{
    /// <summary>The speed of practice days, as a multiple of the normal game speed.</summary>
    public float Timescale = 10;

    public Iterator[] iterators = [];

    readonly Dictionary<string, Iterator> dict_iterators = [];

    /// <summary>Upgrades machines and skills together, in steps of a quarter, from nothing to everything.</summary>
    internal static AiDifficultyEndlessMode Default =>
        new() { iterators = [new() { id = "machines", maxRepeats = 4 }, new() { id = "skills", maxRepeats = 4 }] };

    /// <summary>Starts again at the first step, without any upgrades.</summary>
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

    /// <summary>
    /// Moves on to the next step. If all iterators were at their last step, starts again at the first one and returns
    /// true.
    /// </summary>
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

    /// <summary>Raises the bot's upgrades of one kind from none to all, step by step.</summary>
    public sealed class Iterator
    {
        /// <summary>The kind of upgrades: "machines", "skills" or "outfit-skills".</summary>
        public string id = "";

        public int currentIteration;
        public int maxRepeats = 1;

        /// <summary>The fraction of upgrades that the bot always has if <see cref="maxRepeats"/> is 0.</summary>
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

        /// <summary>Moves on to the next step. Returns true if this was already the last one.</summary>
        public bool Next()
        {
            if (currentIteration + 1 > maxRepeats)
                return true;
            SetIteration(currentIteration + 1);
            return false;
        }
    }
}
