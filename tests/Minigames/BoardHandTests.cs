using static Kettlorum.Game.Minigames.InputRayCasterMiniGame;

namespace Kettlorum.Tests.Minigames;

/// <summary>What things on a board are told of the player's hand.</summary>
public class BoardHandTests : IDisposable
{
    readonly List<string> heard = [];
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
        hand.Object.Child(
            name,
            thing =>
            {
                thing.Add(new CircleCollider { Radius = 30 });
                thing.Add(new Listener(name, heard));
            },
            new(x, 0)
        );

    sealed class Listener(string name, List<string> heard) : Component, IReceiver
    {
        public void OnMouseDown_IRC(Vector2 pos) => heard.Add($"{name} taken at {pos.X}");

        public void OnMouseMove_IRC(Vector2 pos)
        {
            if (pos.X > 500)
                throw new InvalidOperationException("off the board");
            heard.Add($"{name} at {pos.X}");
        }

        public void OnMouseUp_IRC(Vector2 pos) => heard.Add($"{name} put at {pos.X}");

        public void OnMouseClicked_IRP() => heard.Add($"{name} tapped");
    }

    [Fact]
    public void A_tap_is_no_drag_and_a_drag_belongs_to_what_was_taken()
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
        Assert.Equal(["left tapped", "left taken at 50", "left at 50", "left put at 60"], heard);
    }

    [Fact]
    public void Two_fingers_hold_two_things_and_what_fails_is_let_go()
    {
        game.Frame();
        hand.ManageTouchAction(new(-50, 0), ActionState_IRP.down, 1);
        hand.ManageTouchAction(new(50, 0), ActionState_IRP.down, 2);
        hand.ManageTouchAction(new(600, 0), ActionState_IRP.moved, 1);
        hand.ManageTouchAction(new(0, 0), ActionState_IRP.up, 1);
        hand.ManageTouchAction(new(50, 0), ActionState_IRP.up, 2);
        Assert.Equal(["left taken at 600", "right tapped"], heard);
        Assert.Single(game.Errors);
    }

    public void Dispose() => game.Dispose();
}
