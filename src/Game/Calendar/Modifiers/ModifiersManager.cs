using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Calendar;

/// <summary>
/// Pranks and presents that change the rules for a while: some by the clock, others until they are used up. Here they begin and end; what one
/// does is up to whoever asks whether it is on.
/// </summary>
public sealed partial class ModifiersManager : OnePerGame<ModifiersManager>
{
    /// <summary>One has begun, or goes on for longer.</summary>
    public static event Action<string>? onModifierActivated;

    /// <summary>A prank or present is over: which.</summary>
    public static event Action<string>? onModifierExpired;

    /// <summary>Told once a second, when all pranks know what is left of them.</summary>
    public event Action? onTick;

    /// <param name="id">Its name in the rules.</param>
    /// <param name="count">How often it can be used; -1 for as long as its time lasts.</param>
    /// <param name="timer">Seconds; -1 for until it is used up.</param>
    public sealed record ModifierDTO(string id, int count, int timer);

    /// <summary>All that are on, the oldest first.</summary>
    public sealed class ModifierListDTO
    {
        public List<ActiveModifierDTO> active_modifiers { get; init; } = [];
    }

    /// <summary>The machines of a cafe in which forgotten dishes burn.</summary>
    public sealed record BurnableDishes(StageId stage, IReadOnlyList<string> machineIds);

    sealed record Table(bool FractionHideTime, ModifierDTO[] Modifiers);

    readonly Saved<ModifierListDTO> saved = new("active_modifiers", new());

    /// <summary>When each prank that is on began.</summary>
    readonly Dictionary<string, Moment> began = [];

    /// <summary>Every one there is, with what one gets of it at a time.</summary>
    public IReadOnlyList<ModifierDTO> modifiers { get; }

    /// <summary>Guests who forget their orders remember them again before it is too late.</summary>
    public bool fraction_hide_time;

    public List<BurnableDishes> burnable_dishes =
    [
        .. Content
            .Table<Dictionary<StageId, string[]>>("burning.json")
            .Select(static cafe => new BurnableDishes(cafe.Key, cafe.Value)),
    ];

    public ModifiersManager()
    {
        var table = Content.Table<Table>("modifiers.json");
        modifiers = table.Modifiers;
        fraction_hide_time = table.FractionHideTime;
        foreach (var modifier in modifiers)
            began[modifier.id] = new(
                () => (Find(modifier.id)?.time_start ?? Moment.Never, 0),
                (start, _) => Begin(modifier.id, start)
            );
    }

    public ModifierListDTO active_list => saved.Value;

    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 1);
        SaveManager.instance.RegisterOnLoadData(OnLoadDataAfter, priority: 3);
        RealTimer.instance.onTick += OnRealTick;
    }

    protected override void Gone()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
    }

    /// <summary>One that the game does not know would never end.</summary>
    void OnLoadData()
    {
        if (active_list.active_modifiers.Exists(IsStray))
            saved.Change(list => list.active_modifiers.RemoveAll(IsStray));

        bool IsStray(ActiveModifierDTO active)
        {
            if (began.ContainsKey(active.dto.id))
                return false;
            Log.Warn($"There is no modifier '{active.dto.id}': it is forgotten.");
            return true;
        }
    }

    /// <summary>A rented suit goes back even if its time ran out while the game was closed.</summary>
    void OnLoadDataAfter()
    {
        CleanExpireds();
        if (Find(OutfitManager.Lender) is null)
            onModifierExpired.TellEach(OutfitManager.Lender);
    }

    /// <summary>Begins one, or makes one that is on last longer. False when there is none of this name.</summary>
    public bool ActivateModifier(string id)
    {
        CleanExpireds();
        if (modifiers.FirstOrDefault(modifier => modifier.id == id) is not { } definition)
        {
            MyLogger.LogWarning("Modifier id not found. Returning null clone");
            return false;
        }
        if (Find(id) is { } active)
            active.Extend(definition);
        else
        {
            active_list.active_modifiers.Add(new(definition));
            began[id].Begin();
        }
        SaveModifiersData(active_list);
        onModifierActivated.TellEach(id);
        return true;
    }

    /// <summary>Uses up so much of one that is on. What lasts by the clock cannot be used up.</summary>
    public void ConsumeModifier(string id, int q)
    {
        if (Find(id) is not { } active)
            return;
        active.ConsumeStock(q);
        CleanExpireds();
    }

    public bool GetActiveModifier(string id, [NotNullWhen(true)] out ActiveModifierDTO? mod)
    {
        mod = Find(id);
        return mod is not null;
    }

    /// <summary>The ids of those that are on.</summary>
    public List<string> GetActiveModifiersIds() =>
        active_list.active_modifiers.ConvertAll(static active => active.dto.id);

    public void ClearActiveModifiers()
    {
        while (active_list.active_modifiers is [var first, ..])
            End(first);
        SaveModifiersData(active_list);
    }

    public void CleanExpireds()
    {
        if (active_list.active_modifiers is [])
            return;
        // Whoever hears of an end may begin another.
        foreach (var active in active_list.active_modifiers.FindAll(static active => active.HasExpired()))
            End(active);
        SaveModifiersData(active_list);
    }

    public void SaveModifiersData(ModifierListDTO value) => saved.Value = value;

    void End(ActiveModifierDTO active)
    {
        active_list.active_modifiers.Remove(active);
        onModifierExpired.TellEach(active.dto.id);
    }

    void OnRealTick()
    {
        foreach (var active in active_list.active_modifiers)
            active.Tick();
        CleanExpireds();
        onTick.TellEach();
    }

    internal int Elapsed(string id) => began.GetValueOrDefault(id)?.Elapsed ?? 0;

    void Begin(string id, int start)
    {
        if (Find(id) is not { } active)
            return;
        active.time_start = start;
        SaveModifiersData(active_list);
    }

    ActiveModifierDTO? Find(string id) => active_list.active_modifiers.Find(active => active.dto.id == id);
}
