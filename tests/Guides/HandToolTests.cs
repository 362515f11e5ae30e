namespace Kettlorum.Tests.Guides;

public class HandToolTests : Stage
{
    [Fact]
    public void Hand_repeats_its_movement_and_can_be_stopped_without_stopping_other_animations()
    {
        var hand = new SceneObject("hand", null);
        var from = new SceneObject("from", null) { X = 100 };
        var to = new SceneObject("to", null) { X = 200 };
        var finished = 0;
        var tool = new SceneObject("tool", null).Add(
            new TutoHandTool
            {
                obj = hand,
                canvasGroup = hand.Add(new Sprite(Pictures.Plain)),
                Aura_obj = new SceneObject("aura", null).Add(new Sprite(Pictures.Plain)),
                points = [from, to],
            }
        );
        tool.FinishTutorial += () => finished++;
        var otherObject = new SceneObject("cloud", null);
        otherObject.MoveXTo(50, 6);

        Play(1.85f); // By now, the hand has pressed and reached its target.
        Assert.Equal(200, hand.X, 1f);
        Play(.75f);
        Assert.Equal((0f, true), (hand.X, hand.Active));
        Play(1.8f);
        Assert.Equal(200, hand.X, 1f);

        tool.EndTutorial();
        Play(3);
        Assert.Equal((200, 50, 1), (MathF.Round(hand.X), otherObject.X, finished));
    }
}
