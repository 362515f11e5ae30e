using System.Diagnostics.CodeAnalysis;

namespace Kettlorum.Game.Calendar;

/// <summary>
/// Starts and ends modifiers, which change the game for a time or for a number of uses. Some help the player, and
/// others are pranks. Their effects are in the code that they change, which checks here whether they're active.
/// </summary>
public sealed partial class ModifiersManager : OnePerGame<ModifiersManager>
{
    /// <summary>Raised when a modifier has started or been extended. The argument is its ID.</summary>
    public static event Action<string>? onModifierActivated;

    /// <summary>Raised when a modifier has ended. The argument is its ID.</summary>
    public static event Action<string>? onModifierExpired;

    /// <summary>Raised once a second, after the remaining times have been updated.</summary>
    public event Action? onTick;

    /// <param name="id">The modifier's ID in content/modifiers.json.</param>
    /// <param name="count">The number of uses, or -1 if it lasts for a time.</param>
    /// <param name="timer">Seconds that it lasts, or -1 if it lasts for a number of uses.</param>
    public sealed record ModifierDTO(string id, int count, int timer);

    /// <summary>All active modifiers, oldest first.</summary>
    public sealed class ModifierListDTO
    {
        public List<ActiveModifierDTO> active_modifiers { get; init; } = [];
    }

    /// <summary>The machines of a cafe on which forgotten dishes burn.</summary>
    public sealed record BurnableDishes(StageId stage, IReadOnlyList<string> machineIds);

    sealed record Table(bool FractionHideTime, ModifierDTO[] Modifiers);

    readonly Saved<ModifierListDTO> saved = new("active_modifiers", new());

    /// <summary>The start time of each modifier.</summary>
    readonly Dictionary<string, Moment> startTimes = [];

    /// <summary>
    /// All modifiers in the game, each with the time or the number of uses that one activation gives.
    /// </summary>
    public IReadOnlyList<ModifierDTO> modifiers { get; }

    /// <summary>
    /// If true, guests who have forgotten their order remember it when their patience has nearly run out.
    /// </summary>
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
            startTimes[modifier.id] = new(
                () => (Find(modifier.id)?.time_start ?? Moment.Never, 0),
                (start, _) => SetStartTime(modifier.id, start)
            );
    }

    public ModifierListDTO active_list => saved.Value;

    protected override void Started()
    {
        SaveManager.instance.RegisterOnLoadData(OnLoadData, priority: 1);
        SaveManager.instance.RegisterOnLoadData(OnLoadDataAfter, priority: 3);
        RealTimer.instance.onTick += OnRealTick;
    }

    protected override void InstanceDestroyed()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= OnRealTick;
    }

    /// <summary>Removes modifiers that no longer exist in the game, because they would never end.</summary>
    void OnLoadData()
    {
        if (active_list.active_modifiers.Exists(IsUnknown))
            saved.Change(list => list.active_modifiers.RemoveAll(IsUnknown));

        bool IsUnknown(ActiveModifierDTO active)
        {
            if (startTimes.ContainsKey(active.dto.id))
                return false;
            Log.Warn($"The saved modifier '{active.dto.id}' no longer exists, so it is removed.");
            return true;
        }
    }

    /// <summary>
    /// Ends modifiers that expired while the game was closed. The end of an outfit rental is reported even if none was
    /// active, so that the cook can't be left in a rented suit.
    /// </summary>
    void OnLoadDataAfter()
    {
        CleanExpireds();
        if (Find(OutfitManager.RentalPrizeId) is null)
            onModifierExpired.Raise(OutfitManager.RentalPrizeId);
    }

    /// <summary>
    /// Starts a modifier, or extends it if it's already active. Returns false if there is none with this ID.
    /// </summary>
    public bool ActivateModifier(string id)
    {
        CleanExpireds();
        if (modifiers.FirstOrDefault(modifier => modifier.id == id) is not { } definition)
        {
            Log.Warn("Modifier id not found. Returning null clone");
            return false;
        }
        if (Find(id) is { } active)
            active.Extend(definition);
        else
        {
            active_list.active_modifiers.Add(new(definition));
            startTimes[id].SetToNow();
        }
        SaveModifiersData(active_list);
        onModifierActivated.Raise(id);
        return true;
    }

    /// <summary>Uses up part of an active modifier. Has no effect on one that lasts for a time.</summary>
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
        // FindAll returns a copy, because a handler of onModifierExpired may start another modifier.
        foreach (var active in active_list.active_modifiers.FindAll(static active => active.HasExpired()))
            End(active);
        SaveModifiersData(active_list);
    }

    public void SaveModifiersData(ModifierListDTO value) => saved.Value = value;

    void End(ActiveModifierDTO active)
    {
        active_list.active_modifiers.Remove(active);
        onModifierExpired.Raise(active.dto.id);
    }

    void OnRealTick()
    {
        foreach (var active in active_list.active_modifiers)
            active.Tick();
        CleanExpireds();
        onTick.Raise();
    }

    internal int Elapsed(string id) => startTimes.GetValueOrDefault(id)?.Elapsed ?? 0;

    void SetStartTime(string id, int start)
    {
        if (Find(id) is not { } active)
            return;
        active.time_start = start;
        SaveModifiersData(active_list);
    }

    ActiveModifierDTO? Find(string id) => active_list.active_modifiers.Find(active => active.dto.id == id);
}
