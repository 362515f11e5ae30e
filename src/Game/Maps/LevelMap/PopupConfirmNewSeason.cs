namespace Kettlorum.Game.Maps;

/// <summary>Asks before the cafe begins anew with its next season.</summary>
public sealed class PopupConfirmNewSeason : PopupConfirmAction
{
    /// <param name="callback">When the player has said yes, and this has gone.</param>
    public void SetData(Action callback) => SetData("confirm", "advice_new_season_4", callback);
}
