namespace Kettlorum.Game;

/// <summary>How the player's week with the foodtruck goes.</summary>
public sealed class FoodtruckProgressController : OnePerGame<FoodtruckProgressController>
{
    /// <summary>How often the road was begun this week.</summary>
    public int getCurrentPlays { get; set; }

    /// <summary>In all weeks together.</summary>
    public int getTotalPlays => 0;

    /// <summary>Money becomes fuel for the truck.</summary>
    public void AddFuelCollection(int value) { }

    /// <summary>The player knows that the last week is over.</summary>
    public bool isConfirmEndGlobalEvent;
}
