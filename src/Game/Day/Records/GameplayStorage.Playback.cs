namespace Kettlorum.Game.Day;

/// <summary>How a record is played again: taps by their time, and each use of a thing when the cook comes to it.</summary>
public sealed partial class GameplayStorage
{
    /// <summary>Hands out all taps whose time has come, in their order.</summary>
    /// <param name="action">Told the name, whether it is a tap, and the tap's numbers.</param>
    public void TryPlayNextEvent(Action<string, bool, int, float> action)
    {
        if (Passed is not { } time)
            return;
        while (TryGetNextEvent(time, out var tap))
            action(tap.Name, tap.IsClick, tap.IntValue, tap.FloatValue);
    }

    /// <summary>One that cannot be done yet, since its guest is late, holds up all after it.</summary>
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
        // Whoever has been served stands there a moment longer: it is the next who was asked.
        return tap.IntValue != 1
            || desk.Customer
                is { Is_Complete: false, Is_rage: false, TakeOrder: { IsGone: false, CanTakeOrder: true } };
    }

    /// <summary>Null after the last.</summary>
    public GameplayPoke? PeekNextPoke() => gameplay_pokes_queue.TryPeek(out var poke) ? poke : null;

    /// <summary>The one that comes after so many others.</summary>
    internal GameplayPoke? PeekPoke(int after) => gameplay_pokes_queue.ElementAtOrDefault(after);

    /// <inheritdoc cref="PeekNextPoke"/>
    public GameplayPoke? DequeueNextPoke() => gameplay_pokes_queue.TryDequeue(out var poke) ? poke : null;
}
