namespace Kettlorum.Game.Minigames;

/// <summary>The part of a token game's popup where the game is played.</summary>
public class MiniGameWindows : Component
{
    const float QuietSeconds = 2;

    public PopupMiniGame popup_minigame { get; internal set; } = null!;

    /// <summary>Shows short messages near the bottom of the screen.</summary>
    public FloatingMessageFloat floating_message { get; internal set; } = null!;

    /// <summary>Shows the time until the game closes. Null if only the title page shows it.</summary>
    public Label? time_left { get; internal set; }

    /// <summary>True while input on the board is blocked, because something covers it.</summary>
    public bool ClickBlocket { get; protected set; }

    /// <summary>True once the player has opened the game and had a moment to look at it.</summary>
    public bool isFocusWindows { get; private set; }

    /// <summary>
    /// True if the popup can be closed. Games return false while they show something that the player should see.
    /// </summary>
    public virtual bool CanScape => true;

    /// <summary>Called when the player starts the game from its title page.</summary>
    public virtual void OnFocusMiniGame() => After(QuietSeconds, () => isFocusWindows = true);
}
