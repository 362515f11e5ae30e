using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game;

/// <summary>Pranks and presents that change the rules for a while. So far there are none.</summary>
public sealed class ModifiersManager : OnePerGame<ModifiersManager>
{
    /// <summary>The time of one is over.</summary>
    public static event Action<string>? onModifierExpired { add { } remove { } }

    /// <param name="id">Its name in the rules.</param>
    /// <param name="count">How often it can be used; -1 for as long as its time lasts.</param>
    /// <param name="timer">Seconds; -1 for until it is used up.</param>
    public sealed record ModifierDTO(string id, int count, int timer);

    /// <summary>One that is on.</summary>
    public sealed class ActiveModifierDTO(ModifierDTO dto)
    {
        public ModifierDTO dto { get; } = dto;
    }

    /// <summary>Guests who forget their orders remember them again before it is too late.</summary>
    public bool fraction_hide_time;

    /// <summary>The ids of those that are on.</summary>
    public List<string> GetActiveModifiersIds() => [];

    public bool GetActiveModifier(string id, [NotNullWhen(true)] out ActiveModifierDTO? mod)
    {
        mod = null;
        return false;
    }

    /// <summary>Uses up so much of one that is on.</summary>
    public void ConsumeModifier(string id, int q) { }

    /// <summary>The machines of a cafe in which forgotten dishes burn.</summary>
    public sealed record BurnableDishes(StageId stage, IReadOnlyList<string> machineIds);

    public List<BurnableDishes> burnable_dishes = [.. Content.Read<Dictionary<StageId, string[]>>("burning.json").Select(static cafe => new BurnableDishes(cafe.Key, cafe.Value))];

    /// <summary>Gives a machine the rules that hold for it in this cafe.</summary>
    public void AddMods(StageId stage, Machine machine)
    {
        foreach (var cafe in burnable_dishes)
            if (cafe.stage == stage && cafe.machineIds.Contains(machine.GetSpotId())) machine.Object.Add(new RTFBurningRecipes());
    }
}
