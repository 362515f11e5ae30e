namespace Kettlorum.Game.Interface;

/// <summary>For buttons that cost money: who clicks twice, as one opens a file, pays once.</summary>
sealed class DoubleClick
{
    /// <summary>As long as the slowest system takes two clicks for one. Nobody reads the next price as fast as that.</summary>
    internal const float Seconds = .5f;

    double first = double.NegativeInfinity;

    /// <summary>What is sold comes up now, under a hand that is at work: its last click was the first of two.</summary>
    internal void Begin() => first = Time.RealNow;

    /// <summary>Whether this click is the second of two. To be asked at each.</summary>
    internal bool IsSecond()
    {
        if (Time.RealNow - first < Seconds)
            return true;
        first = Time.RealNow;
        return false;
    }
}
