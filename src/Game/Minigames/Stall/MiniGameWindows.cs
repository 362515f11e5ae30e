namespace Kettlorum.Game.Minigames;

/// <summary>The page on which a game of the stall is played.</summary>
public class MiniGameWindows : Component
{
    const float QuietSeconds = 2;

    /// <summary>The popup whose page this is.</summary>
    public PopupMiniGame popup_minigame { get; internal set; } = null!;

    /// <summary>Says short things near the lower edge.</summary>
    public FloatingMessageFloat floating_message { get; internal set; } = null!;

    /// <summary>How long the game is still open. Null where only the title page tells.</summary>
    public Label? time_left { get; internal set; }

    /// <summary>Something lies over the board, which is out of use meanwhile.</summary>
    public bool ClickBlocket { get; protected set; }

    /// <summary>The player has come here, and has seen where he is.</summary>
    public bool isFocusWindows { get; private set; }

    /// <summary>The popup may be closed. A game says no while something is on its way that the player should see.</summary>
    public virtual bool CanScape => true;

    /// <summary>The player wants to play.</summary>
    public virtual void OnFocusMiniGame() => After(QuietSeconds, () => isFocusWindows = true);
}
