using static Kettlorum.Game.Minigames.InputRayCasterMiniGame;

namespace Kettlorum.Tests.Minigames;

/// <summary>The pointer events that the things on a minigame's board receive.</summary>
public class BoardHandTests : IDisposable
{
    readonly List<string> received = [];
    readonly TestGame game;
    InputRayCasterMiniGame hand = null!;

    public BoardHandTests() =>
        game = new(begin: () =>
        {
            hand = SceneObject.Build<InputRayCasterMiniGame>(
                "board",
                static root => root.Add(new InputRayCasterMiniGame())
            );
            Thing("left", -50);
            Thing("right", 50);
        });

    void Thing(string name, float x) =>
        hand.Object.AddChild(
            name,
            thing =>
            {
                thing.Add(new CircleCollider { Radius = 30 });
                thing.Add(new Listener(name, received));
            },
            new(x, 0)
        );

    sealed class Listener(string name, List<string> received) : Component, IReceiver
    {
        public void OnMouseDown_IRC(Vector2 pos) => received.Add($"{name} taken at {pos.X}");

        public void OnMouseMove_IRC(Vector2 pos)
        {
            if (pos.X > 500)
                throw new InvalidOperationException("off the board");
            received.Add($"{name} at {pos.X}");
        }

        public void OnMouseUp_IRC(Vector2 pos) => received.Add($"{name} put at {pos.X}");

        public void OnMouseClicked_IRP() => received.Add($"{name} tapped");
    }

    [Fact]
    public void Tap_is_no_drag_and_a_drag_stays_with_the_thing_it_began_on()
    {
        game.Frame();
        game.Tap(new Vector2(-50, 0));
        Pointer.ReportPress(new(-50, 0));
        game.Frame();
        game.Frame();
        Pointer.ReportMove(new(50, 0));
        game.Frame();
        Pointer.ReportRelease(new(60, 0));
        game.Frame();
        Assert.Equal(["left tapped", "left taken at 50", "left at 50", "left put at 60"], received);
    }

    [Fact]
    public void Two_fingers_drag_two_things_and_one_that_throws_an_exception_is_released()
    {
        game.Frame();
        hand.ManageTouchAction(new(-50, 0), ActionState_IRP.down, 1);
        hand.ManageTouchAction(new(50, 0), ActionState_IRP.down, 2);
        hand.ManageTouchAction(new(600, 0), ActionState_IRP.moved, 1);
        hand.ManageTouchAction(new(0, 0), ActionState_IRP.up, 1);
        hand.ManageTouchAction(new(50, 0), ActionState_IRP.up, 2);
        Assert.Equal(["left taken at 600", "right tapped"], received);
        Assert.Single(game.Errors);
    }

    public void Dispose() => game.Dispose();
}
