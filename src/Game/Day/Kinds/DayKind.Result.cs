namespace Kettlorum.Game.Day;

/// <remarks>How the day is judged, what it pays, and what is kept of it.</remarks>
abstract partial class DayKind
{
    internal bool IsWon(GameLogicPlayer seat) =>
        Challenge is { } challenge ? challenge.ComputeVictory(seat) : Level.ComputeStars(seat.MoneyGame) > 0;

    /// <summary>Shows the result, and leads on from there.</summary>
    internal virtual PopupId ResultPopup(bool isWon) => isWon ? PopupId.DayCompleted : PopupId.DayFailed;

    /// <summary>Remembers that the day was played.</summary>
    internal virtual void CountPlay(bool isWon) { }

    /// <summary>What the winner gets for his work. What goals bring comes on top.</summary>
    internal virtual CurrencySTO[] Wage(OmniPlayer winner) => [];

    /// <summary>
    /// The bell has rung on a day that was won: keeps and pays all of it, before the applause. Null where the window of the result pays, with a
    /// <see cref="Winnings"/>.
    /// </summary>
    internal virtual DayResult? KeepResult(OmniPlayer winner) => null;

    /// <summary>There is something to be won for the season's mini-game.</summary>
    internal virtual bool PaysTokens => true;

    /// <summary>Every tap is written down, so that others can play against it.</summary>
    internal virtual bool IsRecorded => false;

    /// <summary>The human's day is over: keeps what others will see of it.</summary>
    internal virtual void Keep(OmniPlayer human, StageId cafe) { }

    /// <summary>Tells the books how the day went.</summary>
    /// <param name="day">The player may have gone on to the next.</param>
    /// <param name="score">The day's money.</param>
    /// <param name="stars">0 when it was lost, less when the player gave up.</param>
    internal virtual void TellResult(int day, int score, int stars) =>
        TrackingAnalManager.Instance.RegisterPostScore(score, day, stars, Stage, is_rtf: false);
}
