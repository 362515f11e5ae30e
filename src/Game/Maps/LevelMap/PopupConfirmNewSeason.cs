namespace Kettlorum.Game.Maps;

/// <summary>Asks for confirmation before the cafe is started over for a new season.</summary>
public sealed class PopupConfirmNewSeason : PopupConfirmAction
{
    /// <param name="callback">Called when the player has confirmed and the popup has closed.</param>
    public void SetData(Action callback) => SetData("confirm", "advice_new_season_4", callback);
}
