namespace Kettlorum.Game;

/// <summary>Gives a renovated cafe its new days. So far no cafe is renovated.</summary>
public sealed class LevelNewResetRework : OnePerScene<LevelNewResetRework>
{
    /// <param name="ResetProgress">The player begins again there.</param>
    public void OnConfirmNewSeason(bool ResetProgress) { }
}
