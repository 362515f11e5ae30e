namespace Kettlorum.Game.Appearance;

/// <summary>Loads suits on demand, and releases those that aren't worn any more when the scene changes.</summary>
public sealed class AddressableSuitsManager : OnePerGame<AddressableSuitsManager>
{
    /// <param name="key">The suit's name in the cook's wardrobe.</param>
    /// <param name="asset_reference">Loads the suit. Returns null if it isn't available.</param>
    public sealed record ReferenceDTO(string key, Func<Task<AddressableSuit?>> asset_reference);

    readonly Dictionary<string, Func<Task<AddressableSuit?>>> dict_references = [];
    readonly Dictionary<string, Task<AddressableSuit?>> dict_loading = [];
    readonly Dictionary<string, AddressableSuit> dict_loaded = [];

    public List<ReferenceDTO> suits_references = SuitTable.All;

    /// <summary>The suit worn by the rival in a duel, or empty.</summary>
    string p2_suit = "";

    protected override void InstanceCreated()
    {
        foreach (var (key, reference) in suits_references)
            dict_references[key] = reference;
    }

    /// <summary>Loads the player's own suit in advance, so that it's ready when the cook first appears.</summary>
    public void OnAddressableInit() => LoadSelectedSuit();

    public void LoadSelectedSuit() => GetSuit(GetSelectedSuit(), null);

    /// <summary>
    /// Returns the name of the suit that the player's cook wears. Until the player has chosen a cook, it's a girl's
    /// suit.
    /// </summary>
    public static string GetSelectedSuit()
    {
        var isBoy = GenderManager.instance is { HasGender: true, IsBoy: true };
        return OutfitManager
                .instance.GetItem(isBoy ? OutfitManager.OutfitId.Suits_Boy : OutfitManager.OutfitId.Suits_Girl)
                ?.GetSelection()
                ?.name
            ?? "";
    }

    /// <summary>
    /// Calls back once with the suit: immediately if it's loaded, otherwise as soon as it is. Passes null if the suit
    /// isn't available.
    /// </summary>
    /// <returns>True if the suit was already loaded.</returns>
    public bool GetSuit(string key, Action<AddressableSuit?>? onSuitLoaded)
    {
        if (!dict_loaded.TryGetValue(key, out var suit))
        {
            LoadSuit(key, onSuitLoaded);
            return false;
        }
        if (suit is not { fab_front: not null, fab_back: not null })
            Log.Error($"Suit {key} dont have back or front fabs");
        onSuitLoaded.Raise(suit);
        return true;
    }

    /// <summary>Loads a suit. If it's already being loaded, it isn't loaded a second time.</summary>
    public void LoadSuit(string key, Action<AddressableSuit?>? onSuitLoaded)
    {
        if (!dict_references.TryGetValue(key, out var reference))
        {
            Log.Error($"Suit {key} was not found");
            onSuitLoaded.Raise(default(AddressableSuit));
        }
        else if (dict_loading.TryGetValue(key, out var loading))
            WhenDone(loading, () => GetSuit(key, onSuitLoaded));
        else
        {
            var load = dict_loading[key] = reference();
            WhenDone(load, () => Finish(key, load, onSuitLoaded));
        }
    }

    void Finish(string key, Task<AddressableSuit?> load, Action<AddressableSuit?>? onSuitLoaded)
    {
        dict_loading.Remove(key);
        var suit = load.IsCompletedSuccessfully ? load.Result : null;
        if (suit is not null)
            dict_loaded[key] = suit;
        else
            Tracking.LogError(
                new InvalidOperationException(
                    $"Fallo critico de Carga local Suit {key}. Estado: {load.Status}. OperationException: {load.Exception?.InnerException?.Message}"
                )
            );
        onSuitLoaded.Raise(suit);
    }

    /// <summary>Calls back when a load has ended. Callbacks run in the order of the requests.</summary>
    void WhenDone(Task load, Action callback)
    {
        if (load.IsCompleted)
            callback();
        else
            StartRoutine(WaitForLoad());

        IEnumerator<object?> WaitForLoad()
        {
            yield return Wait.Until(() => load.IsCompleted);
            callback();
        }
    }

    /// <summary>Releases all suits except those of the player and the rival.</summary>
    public void Unload()
    {
        foreach (var key in dict_loaded.Keys.Where(key => !SuitIsPersistent(key)).ToList())
            dict_loaded.Remove(key);
    }

    public bool SuitIsPersistent(string suit) => suit == GetSelectedSuit() || suit == p2_suit;

    public void SetPersistentBMOpponent(string p2_suit) => this.p2_suit = p2_suit;

    public void ReleaseBMOpponent() => p2_suit = "";
}
