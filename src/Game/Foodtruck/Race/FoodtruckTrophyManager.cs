namespace Kettlorum.Game.Foodtruck;

/// <summary>Each tour has a trophy for the winner of its race, who keeps it for good.</summary>
public sealed class FoodtruckTrophyManager : OnePerGame<FoodtruckTrophyManager>
{
    const string SAVE_KEY_PREFIX = "trophy_unlock_";

    /// <param name="idEvent">The tour's ID.</param>
    /// <param name="idTrophyDict">The trophy's picture.</param>
    /// <param name="idLocalization">Text ID of the trophy's name.</param>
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

    /// <summary>Returns the trophy of a tour, or null if it has none.</summary>
    public TrophyData? GetTrophi(string idEvent) => Array.Find(trophies, trophy => trophy.idEvent == idEvent);

    public void UnlockTrophy(string idEvent)
    {
        if (GetTrophi(idEvent) is not { } trophy)
            return;
        trophy.SaveTrophyState(true);
        SaveManager.instance.Save(saveCloud: false, "trophy");
    }

    /// <summary>Returns the trophies that the player owns, and the trophy of the current tour.</summary>
    public List<TrophyData> GetVisibleTrophies(string currentEventId) =>
        [.. trophies.Where(trophy => trophy.isUnlocked || trophy.idEvent == currentEventId)];

    /// <summary>Returns the player's truck in the race, or null if it isn't ranked or no ranking is loaded.</summary>
    public static FTR_SaveSystem.FTRRankingDTO? GetMyPlayer() =>
        FTR_SaveSystem.instance.LoadedRanking.Find(static truck => truck.isMe);
}
