namespace Kettlorum.Game.Day;

/// <summary>
/// The playback of a recording. Each tap is repeated at the time when it was recorded. The recorded state of a machine
/// is applied when the cook gets there.
/// </summary>
public sealed partial class GameplayStorage
{
    /// <summary>Calls <paramref name="action"/> for all recorded taps that are due, in order.</summary>
    /// <param name="action">
    /// Called with the name of the object, with true if it was tapped or false if its coin was collected, and with the
    /// two values that were recorded.
    /// </param>
    public void TryPlayNextEvent(Action<string, bool, int, float> action)
    {
        if (ElapsedSeconds is not { } time)
            return;
        while (TryGetNextEvent(time, out var tap))
            action(tap.Name, tap.IsClick, tap.IntValue, tap.FloatValue);
    }

    /// <summary>
    /// Takes the next tap out of the queue if it is due. A tap that isn't possible yet, because its guest is late,
    /// holds up all taps after it.
    /// </summary>
    public bool TryGetNextEvent(
        float time,
        [System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out GameplayEvent? tap
    ) =>
        gameplay_events_queue.TryPeek(out tap)
        && tap.Timestamp <= time
        && IsValidClick(tap)
        && gameplay_events_queue.TryDequeue(out tap);

    public static bool IsValidClick(GameplayEvent tap)
    {
        if (tap.Name == "_pu" || WorldIso.instance.GetPoke(tap.Name) is not SlotDesk desk)
            return true;
        if (!tap.IsClick)
            return desk.HasCoin;
        // A guest who has just been served stays for a moment. The tap has to wait until they have gone, because it was
        // meant for the next guest, who wants to order.
        return tap.IntValue != 1
            || desk.Customer
                is { Is_Complete: false, Is_rage: false, TakeOrder: { IsDestroyed: false, CanTakeOrder: true } };
    }

    /// <summary>Returns the next object that the cook used, or null after the last one.</summary>
    public GameplayPoke? PeekNextPoke() => gameplay_pokes_queue.TryPeek(out var poke) ? poke : null;

    /// <summary>
    /// Looks ahead in the recording, and returns the object that the cook uses after <paramref name="after"/> others.
    /// Returns null if the recording ends before that.
    /// </summary>
    internal GameplayPoke? PeekPoke(int after) => gameplay_pokes_queue.ElementAtOrDefault(after);

    /// <summary>
    /// Removes the next object that the cook used from the queue and returns it. Returns null after the last one.
    /// </summary>
    public GameplayPoke? DequeueNextPoke() => gameplay_pokes_queue.TryDequeue(out var poke) ? poke : null;
}
