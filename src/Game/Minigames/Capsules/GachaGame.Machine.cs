namespace Kettlorum.Game.Minigames;

/// <remarks>This part animates the machine: the capsules whirl, the knob turns, and a capsule drops out.</remarks>
public partial class GachaGame
{
    const string Art = "interface/capsules/";
    const string machine_id = "gacha-machine";
    const float MixSeconds = 1.5f;
    const float DropAt = 1.4f;
    const float LandAt = 1.75f;
    const float EndAt = 2.3f;
    const float BallSize = 50;

    /// <summary>The colours of the capsules, in the order of <see cref="PrizeChest.ColourOf"/>.</summary>
    static readonly string[] win_ball_swap = ["shell:#63BB46", "shell:#5BB8F0", "shell:#9B6FE0", "shell:#F2A541"];

    static readonly Vector2 dome = new(0, 77);
    static readonly Vector2 knob = new(0, -88);
    static readonly Vector2 chute = new(0, -158);

    /// <summary>Where the capsules lie, relative to the middle of the machine's glass dome.</summary>
    static readonly Vector2[] ballPositions =
    [
        new(-30, 6),
        new(22, 12),
        new(62, -8),
        new(-68, -16),
        new(-4, -28),
        new(42, -38),
        new(-46, -48),
        new(76, -44),
        new(4, -62),
        new(-20, -78),
        new(34, -76),
    ];

    static readonly Clip rest = new Clip(.1f).Of("won").At(0, opacity: 0);

    static readonly Controller moves = new Controller("capsule machine")
        .State("idle", rest)
        .When("state")
        .To("turning")
        .State("turning", Turn())
        .Unless("state")
        .To("idle");

    Animator anim_machine = null!;
    Sprite win_ball = null!;

    void BuildMachine()
    {
        Object.Picture(Art + "machine");
        var balls = Object.AddChild("balls");
        balls.Position = dome;
        for (var i = 0; i < ballPositions.Length; i++)
            Ball(balls, $"{i}", i % win_ball_swap.Length).Object.Position = ballPositions[i];
        Object.Picture(Art + "glass");
        Object.Picture(Art + "knob").Position = knob;
        win_ball = Ball(Object, "won", 0);
        Object.Add(new AnimationEventRepeater { id = machine_id });
        anim_machine = Object.Add(new Animator(moves));
    }

    static Sprite Ball(SceneObject parent, string name, int colour)
    {
        var ball = parent.AddChild(name);
        ball.Size = new(BallSize);
        return ball.Add(new Sprite(Art + "ball", new() { Colours = win_ball_swap[colour] }));
    }

    void TurnMachine()
    {
        win_ball.Show(Art + "ball", new() { Colours = win_ball_swap[PrizeChest.ColourOf(won.Prizes)] });
        anim_machine.Set("state", true);
        SoundManager.instance.PlayFx("gacha-mixing");
    }

    void StopMachine() => anim_machine.Set("state", false);

    void OnAnimationEvent(string id, string event_id)
    {
        if (id != machine_id)
            return;
        if (event_id == "bounce")
            SoundManager.instance.PlayFx("ui-bounce-1");
        if (event_id == "prod-end")
            DoShowPrize();
    }

    static Clip Turn()
    {
        const int Steps = 16;
        var clip = new Clip(EndAt)
            .Call(LandAt, EventName("bounce"))
            .Call(EndAt, EventName("prod-end"))
            .Of("knob")
            .At(0, turn: 0)
            .At(1.1f, turn: -360, ease: Ease.InOutBack)
            .Of("won")
            .At(0, y: chute.Y + 26, scale: .4f, opacity: 0)
            .At(DropAt, opacity: 0)
            .At(DropAt + .05f, opacity: 1)
            .At(DropAt + .051f, y: chute.Y + 26, scale: .6f)
            .At(LandAt, y: chute.Y - 12, scale: 1, ease: Ease.InQuad)
            .At(1.92f, y: chute.Y + 8, ease: Ease.OutQuad)
            .At(2.1f, y: chute.Y - 12, ease: Ease.InQuad);
        // Half of the capsules circle clockwise and the other half anticlockwise, and all of them end where they
        // started.
        for (var i = 0; i < ballPositions.Length; i++)
        {
            clip.Of($"balls/{i}");
            for (var step = 0; step <= Steps; step++)
            {
                var (sin, cos) = MathF.SinCos(MathF.Tau * step / Steps * (i % 2 == 0 ? 2 : -1));
                clip.At(
                    MixSeconds * step / Steps,
                    x: ballPositions[i].X * cos - ballPositions[i].Y * sin,
                    y: ballPositions[i].X * sin + ballPositions[i].Y * cos,
                    ease: Ease.Linear
                );
            }
        }
        return clip;
    }

    static string EventName(string id) => $"{nameof(AnimationEventRepeater.AnimationEvent)} {id}";
}
