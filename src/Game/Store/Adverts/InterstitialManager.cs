namespace Kettlorum.Game;

/// <summary>Sees to it that nothing shows itself too often between two screens. In this game nothing does.</summary>
public sealed class InterstitialManager : OnePerGame<InterstitialManager>
{
    /// <summary>Brings the next time nearer, by a day that was played, say.</summary>
    public void AddCurrent(InterstitialId id, float value) { }

    /// <summary>Whether it may show itself now. If so, its next time is counted from here.</summary>
    public bool CanCall(InterstitialId id) => false;

    /// <summary>It has shown itself often enough.</summary>
    public bool IsFinish(InterstitialId id) => true;
}
