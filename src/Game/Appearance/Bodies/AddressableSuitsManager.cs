namespace Kettlorum.Game.Appearance;

/// <summary>Fetches suits when somebody wants to wear them, keeps them, and lets them go when the scene changes.</summary>
public sealed class AddressableSuitsManager : OnePerGame<AddressableSuitsManager>
{
    /// <param name="key">The suit's name in the wardrobe.</param>
    /// <param name="asset_reference">Fetches it. Null when it is not to be had.</param>
    public sealed record ReferenceDTO(string key, Func<Task<AddressableSuit?>> asset_reference);

    readonly Dictionary<string, Func<Task<AddressableSuit?>>> dict_references = [];
    readonly Dictionary<string, Task<AddressableSuit?>> dict_loading = [];
    readonly Dictionary<string, AddressableSuit> dict_loaded = [];

    public List<ReferenceDTO> suits_references = SuitTable.All;

    /// <summary>What the rival in a duel wears; empty for none.</summary>
    string p2_suit = "";

    protected override void FirstCreated()
    {
        foreach (var (key, reference) in suits_references)
            dict_references[key] = reference;
    }

    /// <summary>The player's own suit should be there when he first sees his cook.</summary>
    public void OnAddressableInit() => LoadSelectedSuit();

    public void LoadSelectedSuit() => GetSuit(GetSelectedSuit(), null);

    /// <summary>What the player's cook wears now. Until he has chosen who cooks, it is a girl.</summary>
    public static string GetSelectedSuit()
    {
        var isBoy = GenderManager.instance is { HasGender: true, IsBoy: true };
        return OutfitManager
                .instance.GetItem(isBoy ? OutfitManager.OutfitId.Suits_Boy : OutfitManager.OutfitId.Suits_Girl)
                ?.GetSelection()
                ?.name
            ?? "";
    }

    /// <summary>Answers once: at once for a suit that is here, else when it has come. Null for one that cannot be had.</summary>
    /// <returns>Whether it was here.</returns>
    public bool GetSuit(string key, Action<AddressableSuit?>? onSuitLoaded)
    {
        if (!dict_loaded.TryGetValue(key, out var suit))
        {
            LoadSuit(key, onSuitLoaded);
            return false;
        }
        if (suit is not { fab_front: not null, fab_back: not null })
            MyLogger.LogError($"Suit {key} dont have back or front fabs");
        onSuitLoaded.TellEach(suit);
        return true;
    }

    /// <summary>All who want a suit that is on its way wait for the same one.</summary>
    public void LoadSuit(string key, Action<AddressableSuit?>? onSuitLoaded)
    {
        if (!dict_references.TryGetValue(key, out var reference))
        {
            Log.Error($"Suit {key} was not found");
            onSuitLoaded.TellEach(default(AddressableSuit));
        }
        else if (dict_loading.TryGetValue(key, out var loading))
            WhenOver(loading, () => GetSuit(key, onSuitLoaded));
        else
        {
            var load = dict_loading[key] = reference();
            WhenOver(load, () => Finish(key, load, onSuitLoaded));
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
        onSuitLoaded.TellEach(suit);
    }

    /// <summary>Those who began to wait first are told first.</summary>
    void WhenOver(Task load, Action then)
    {
        if (load.IsCompleted)
            then();
        else
            Run(Watch());

        IEnumerator<object?> Watch()
        {
            yield return Wait.Until(() => load.IsCompleted);
            then();
        }
    }

    /// <summary>Lets go what nobody wears any more.</summary>
    public void Unload()
    {
        foreach (var key in dict_loaded.Keys.Where(key => !SuitIsPersistent(key)).ToList())
            dict_loaded.Remove(key);
    }

    public bool SuitIsPersistent(string suit) => suit == GetSelectedSuit() || suit == p2_suit;

    public void SetPersistentBMOpponent(string p2_suit) => this.p2_suit = p2_suit;

    public void ReleaseBMOpponent() => p2_suit = "";
}
