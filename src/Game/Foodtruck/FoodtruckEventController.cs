namespace Kettlorum.Game;

/// <summary>The week that the foodtruck is out. So far it never is.</summary>
public sealed class FoodtruckEventController : OnePerGame<FoodtruckEventController>
{
    public FTREvent evento = new();

    /// <summary>The week falls into the lunar new year.</summary>
    public bool isSpecialEvent => false;

    /// <summary>A week is announced from afar, and it is now.</summary>
    public bool HasRemoteEventConfig() => false;

    /// <summary>Begins another week when the last one is over.</summary>
    public void CheckNewEvent() { }
}

/// <summary>One week of the foodtruck.</summary>
public sealed class FTREvent
{
    /// <summary>The player has looked at it.</summary>
    public bool isCheck;

    /// <summary>The season in which the player set out.</summary>
    public string current_season_id = "";

    /// <summary>Rows of prizes that the player has opened this week.</summary>
    public List<string> unlockedTracks = [];
}
