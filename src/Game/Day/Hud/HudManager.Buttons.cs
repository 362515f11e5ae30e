namespace Kettlorum.Game.Day;

/// <remarks>The buttons, and the automatic pause when the player leaves the game.</remarks>
public partial class HudManager
{
    public virtual void GameOver() => flag_game_over = true;

    /// <summary>Called when the day goes on because the player has got more time.</summary>
    public void UnGameOver() => flag_game_over = false;

    public void OnClick(string id)
    {
        if (flag_game_over)
            return;
        if (id == "pause")
            PopupManager.instance.ShowPopup(PopupId.SettingsGame);
        else if (id == "pause-vs")
            PopupManager.instance.ShowPopup(PopupId.SettingsGameVS);
        else if (id == "recipes")
            PopupManager.instance.ShowPopup(PopupId.Recipes);
        SoundManager.instance.PlayFx("ui-click");
    }

    /// <summary>Called when the back key is pressed while no popup is open.</summary>
    public void OnBack()
    {
        if (IsGiftShowing())
            o_message!.GetRequired<HudMessageGiftRecipe>().Hide();
        else
            OnClick(GenericLogic.instance.CanPause ? "pause" : "pause-vs");
    }

    /// <summary>Called when the player minimises the game, or comes back to it.</summary>
    protected virtual void OnPutAway(bool isAway)
    {
        if (!isAway)
            PauseForAbsent();
    }

    void OnFocused(bool isFocused) => PauseIfUnfocused();

    /// <summary>
    /// Pauses the day if another window has the focus, so that the player doesn't lose any guests meanwhile. Also
    /// called after a change of scenes, because the player may have switched windows while the curtain was closed.
    /// </summary>
    void PauseIfUnfocused()
    {
        if (!Window.IsFocused)
            PauseForAbsent();
    }

    void PauseForAbsent()
    {
        if (!flag_game_over && !IsGiftShowing() && GenericLogic.Current is { CanPause: true })
            OpenPauseMenu();
    }
}
