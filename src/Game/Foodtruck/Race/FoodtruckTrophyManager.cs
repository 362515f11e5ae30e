namespace Kettlorum.Game.Foodtruck;

/// <summary>A trophy for each tour, for whoever wins its race. It stays for good.</summary>
public sealed class FoodtruckTrophyManager : OnePerGame<FoodtruckTrophyManager>
{
    const string SAVE_KEY_PREFIX = "trophy_unlock_";

    /// <param name="idEvent">The tour.</param>
    /// <param name="idTrophyDict">Its picture.</param>
    /// <param name="idLocalization">The text id of its name.</param>
    public sealed record TrophyData(string idEvent, string idTrophyDict, string idLocalization)
    {
        readonly Saved<bool> owned = new(SAVE_KEY_PREFIX + idEvent, false);

        public bool isUnlocked => owned.Value;

        public void SaveTrophyState(bool isUnlocked) => owned.Value = isUnlocked;
    }

    public TrophyData[] trophies { get; } =
    [
        .. Content
            .Table<Row[]>("foodtruck/trophies.json")
            .Select(static row => new TrophyData(row.IdEvent, row.IdTrophyDict, row.IdLocalization)),
    ];

    sealed record Row(string IdEvent, string IdTrophyDict, string IdLocalization);

    /// <summary>Null for a tour without one.</summary>
    public TrophyData? GetTrophi(string idEvent) => Array.Find(trophies, trophy => trophy.idEvent == idEvent);

    public void UnlockTrophy(string idEvent)
    {
        if (GetTrophi(idEvent) is not { } trophy)
            return;
        trophy.SaveTrophyState(true);
        SaveManager.instance.Save(saveCloud: false, "trophy");
    }

    /// <summary>Those that the player owns, and that of the present tour.</summary>
    public List<TrophyData> GetVisibleTrophies(string currentEventId) =>
        [.. trophies.Where(trophy => trophy.isUnlocked || trophy.idEvent == currentEventId)];

    /// <summary>The player's truck in the race. Null when it is not ranked, or nobody has asked.</summary>
    public static FTR_SaveSystem.FTRRankingDTO? GetMyPlayer() =>
        FTR_SaveSystem.instance.LoadedRanking.Find(static truck => truck.isMe);
}
