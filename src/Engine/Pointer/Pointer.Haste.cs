namespace Kettlorum.Engine;

/// <remarks>Whoever clicks twice, or hurries something on, may press what has only just come up under his hand. He has not meant it.</remarks>
public static partial class Pointer
{
    /// <summary>Nobody reads a button and presses it as fast as that.</summary>
    public const float ReadingSeconds = .5f;

    /// <summary>What a press would meet now, and what the latest one met. Null where nothing is in use.</summary>
    static Touchable? ready, lastPressed;

    /// <summary>Since that press the hand has not gone elsewhere.</summary>
    static bool hasStayed;

    /// <summary>When the thing under the pointer came there by itself. Long ago, if it was the hand that came.</summary>
    static double cameUp = double.NegativeInfinity;

    /// <summary>The press that is on met something that its player cannot have read.</summary>
    static bool isBlind;

    static void NoteWhatComesUp()
    {
        var now = Over is { IsUsable: true } ? Over : null;
        if (now == ready) return;
        ready = now;
        cameUp = hasStayed && now != lastPressed ? Time.RealNow : double.NegativeInfinity;
    }

    static bool IsBlind => Over is Button { RestsAtFirst: true } && Time.RealNow - cameUp < ReadingSeconds;
}
