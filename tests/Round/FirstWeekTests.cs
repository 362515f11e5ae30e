/*
 * Lets a Pupil play a game opened with 23 until the tutorial is no longer active, and writes to
 * the error stream either that the lesson is done or the state in which the pupil got stuck.
 */
using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests;

public class FirstWeekTests
{
    [Fact]
    public void Explore()
    {
        using var game = Open(23);
        try { new Pupil(game).ObeyUntil(static () => !TutorialManager.Current!.IsActive); Console.Error.WriteLine("lesson done"); }
        catch (InvalidOperationException e)
        {
            // An InvalidOperationException ends here as a printout and does not fail the test;
            // other exceptions do.
            Console.Error.WriteLine(e.Message);
            var cook = PlayerManager.instance.Player1!;
            Console.Error.WriteLine($"cook at {cook.Object.WorldPosition} errands {cook.Move.Ahead.Count()} using {cook.Move.Using}");
            foreach (var m in WorldIso.instance.GetMachines().OfType<Machine>()) Console.Error.WriteLine($"{m.Object.Path} level {m.Level} pokeable {m.IsPokeable} stock {m.GetRemainingStock()} broken {m.IsBroken} at {m.Object.WorldPosition}");
            var shown = Pupil.Shown!;
            var found = new List<Touchable>();
            // The list shows whether other touchables lie at the same place.
            Pointer.FindAt(shown.Object.WorldPosition, found);
            Console.Error.WriteLine($"shown {shown.Object.Path} at {shown.Object.WorldPosition} {string.Join(" ", found.Select(f => f.Object.Path))}");
            foreach (var e2 in Scenes.FindAll<TutoElement>()) Console.Error.WriteLine($"{e2.Object.Path} {e2.IsAwake}");
        }
    }
}
