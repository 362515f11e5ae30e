namespace Kettlorum.Game.Day;

/// <remarks>How the day is judged, what it pays, and what is saved of it.</remarks>
abstract partial class DayKind
{
    internal bool IsWon(GameLogicPlayer logicPlayer) =>
        Challenge is { } challenge
            ? challenge.ComputeVictory(logicPlayer)
            : Level.ComputeStars(logicPlayer.MoneyGame) > 0;

    /// <summary>The popup that shows the result, and from which the player leaves the cafe.</summary>
    internal virtual PopupId ResultPopup(bool isWon) => isWon ? PopupId.DayCompleted : PopupId.DayFailed;

    /// <summary>Records that the day has been played.</summary>
    internal virtual void CountPlay(bool isWon) { }

    /// <summary>What the winner earns for the day, in addition to the prizes for reaching targets.</summary>
    internal virtual CurrencySTO[] Wage(OmniPlayer winner) => [];

    /// <summary>
    /// Called when a day has been won, before the celebration begins. Saves the result and pays everything. Returns
    /// null if the window that shows the result gets it in another way. Duels aren't paid here, because they also pay
    /// if they end early.
    /// </summary>
    internal virtual DayResult? SaveResult(OmniPlayer winner) => null;

    /// <summary>True if the day can pay tokens for the season's mini-game.</summary>
    internal virtual bool PaysTokens => true;

    /// <summary>True if every tap is recorded. Other players can then play against the recording.</summary>
    internal virtual bool IsRecorded => false;

    /// <summary>
    /// Called when the human player's day is over. Saves what other players will see of it, such as the recording of a
    /// duel.
    /// </summary>
    internal virtual void SaveForOthers(OmniPlayer human, StageId cafe) { }

    /// <summary>Reports the result of the day to analytics.</summary>
    /// <param name="day">The number of the day. The player may already have gone on to the next one.</param>
    /// <param name="score">The money earned on the day.</param>
    /// <param name="stars">The stars that were won. 0 if the day was lost, and negative if the player gave up.</param>
    internal virtual void ReportResult(int day, int score, int stars) =>
        TrackingAnalManager.Instance.RegisterPostScore(score, day, stars, Stage, is_rtf: false);
}
