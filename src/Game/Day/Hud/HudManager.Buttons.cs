namespace Kettlorum.Game.Day;

/// <remarks>What the player presses, and when he puts the game away.</remarks>
public partial class HudManager
{
    public void GameOver()
    {
        flag_game_over = true;
        if (PopupManager.instance.GetShowPopup<PopupSettingsGameVS>() is { } pause)
            pause.OnClick(pause.exit_id);
    }

    /// <summary>The day goes on after all.</summary>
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

    /// <summary>The back key, while there is no popup.</summary>
    public void OnBack()
    {
        if (IsGiftShowing())
            o_message!.Need<HudMessageGiftRecipe>().Hide();
        else
            OnClick(GenericLogic.instance.CanPause ? "pause" : "pause-vs");
    }

    /// <summary>The player has put the game away, or taken it up again.</summary>
    protected virtual void OnPutAway(bool isAway)
    {
        if (!isAway)
            PauseForAbsent();
    }

    void OnFocused(bool isFocused) => PauseIfLookingAway();

    /// <summary>Whoever answers a letter in another window, perhaps since the curtain closed, does not lose his guests over it.</summary>
    void PauseIfLookingAway()
    {
        if (!Window.IsFocused)
            PauseForAbsent();
    }

    void PauseForAbsent()
    {
        if (!flag_game_over && !IsGiftShowing() && GenericLogic.Current is { CanPause: true })
            WelcomeBack();
    }
}
