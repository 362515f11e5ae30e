namespace Kettlorum.Game;

/// <summary>How far the foodtruck has come this week: it has not left yet.</summary>
public sealed class FoodtruckProgressController : OnePerGame<FoodtruckProgressController>
{
    /// <summary>How often its road was begun.</summary>
    public int getCurrentPlays => 0;
}
