namespace Kettlorum.Tests;

/// <summary>Counts that many tests compare. They can be used without the name of this class.</summary>
static class Counts
{
    /// <summary>How many spices of all kinds the player has.</summary>
    internal static int SpiceCount => IngredientManager.instance.ingredients.Sum(static spice => spice.Stock);

    /// <summary>How many power-ups of all kinds the player has.</summary>
    internal static int PowerUpCount => PowerUpManager.instance.powerUps.Sum(static powerUp => powerUp.Stock);

    /// <summary>How far the player is in the current mission of a group.</summary>
    internal static int MissionProgress(int group) =>
        LocalTracking.instance.GetMissionGroup(group)!.GetCurrentMission().objective_progress;

    /// <summary>Whether the current mission of a group is complete, and waits for the player to claim its prize.</summary>
    internal static bool IsMissionDone(int group) =>
        LocalTracking.instance.GetMissionGroup(group)!.GetCurrentMission().IsClaimable();
}
