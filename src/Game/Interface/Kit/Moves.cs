namespace Kettlorum.Game.Interface;

/// <summary>
/// Every movement of the interface by its name, so that all of it moves as if by one hand. It runs on real time: popups open in a pause.
/// </summary>
public static class Moves
{
    /// <summary>Seconds from one star to the next, and from one flying coin to the next.</summary>
    public const float NextStar = .22f;
    public const float NextCoin = .04f;

    /// <summary>A popup comes up to the player.</summary>
    public static Tween OpenUp(this SceneObject panel)
    {
        panel.Scale = new(.8f);
        return panel.Grow(1, .24f).By(Ease.OutBack);
    }

    public static Tween PressDown(this SceneObject button) => button.Grow(.96f, .06f);

    public static Tween LetGo(this SceneObject button) => button.Grow(1, .14f).By(Ease.OutBack);

    /// <summary>What a mouse points at comes a little nearer: a finger needs no such answer.</summary>
    public static Tween Notice(this SceneObject button) => button.Grow(1.04f, .1f);

    /// <summary>How anything that can be used answers the pointer.</summary>
    internal static void Answer(this SceneObject face, ControlState state)
    {
        if (state == ControlState.Pressed)
            face.PressDown();
        else if (state == ControlState.PointedAt)
            face.Notice();
        else
            face.LetGo();
    }

    /// <summary>The glow around the next press, which never rests.</summary>
    public static Tween Breathe(this SceneObject glow) => glow.Grow(1.05f, .6f).By(Ease.InOutSine).Loop(yoyo: true);

    /// <summary>A star that was won drops into its place, each in its turn.</summary>
    public static Tween DropIn(this SceneObject star, int turn = 0)
    {
        var rest = star.Turn;
        star.Scale = default;
        Tweens
            .To(star, () => rest + 20, value => star.Turn = value, rest, .35f)
            .Delay(turn * NextStar)
            .By(Ease.OutBack)
            .Real();
        return Tweens
            .To(star, static () => 2, value => star.Scale = new(value), 1, .35f)
            .Delay(turn * NextStar)
            .By(Ease.OutBack)
            .Real();
    }

    /// <summary>A coin flies to a place on the screen in an arc, and is gone there. Several go one after the other.</summary>
    public static Tween FlyTo(this SceneObject coin, Vector2 place, int turn)
    {
        var start = coin.WorldPosition;
        var share = 0f;
        var way = place - start;
        var bend = start + way / 2 + new Vector2(way.Y, -way.X) * .25f;
        return Tweens
            .To(
                coin,
                () => share,
                now =>
                {
                    share = now;
                    coin.WorldPosition = Vector2.Lerp(
                        Vector2.Lerp(start, bend, share),
                        Vector2.Lerp(bend, place, share),
                        share
                    );
                },
                1,
                .55f
            )
            .By(Ease.InQuad)
            .Delay(turn * NextCoin)
            .Then(coin.Destroy)
            .Real();
    }

    /// <summary>Coins fly from here into the pill that counts them.</summary>
    public static void PayInto(this SceneObject source, SceneObject pill, string icon, int coins)
    {
        var purse = pill.ToWorld(new(-pill.Size.X / 2, 0));
        for (var i = 0; i < coins; i++)
        {
            var coin = SceneObject.Build(
                icon,
                coin => coin.Picture(icon, 42).Need<Sprite>().SortOrder = 1000,
                at: source.WorldPosition
            );
            coin.FlyTo(purse, i).Then(() => pill.Bump());
        }
    }

    /// <summary>Shows that something flew here and arrived.</summary>
    public static Tween Bump(this SceneObject pill)
    {
        pill.Scale = new(1.1f);
        return pill.Grow(1, .14f);
    }

    /// <summary>A total runs to its sum.</summary>
    public static Tween CountTo(this Counter total, double sum) => total.RunTo(sum, .6f).Real();

    public static Tween Spin(this SceneObject spinner) =>
        spinner.TurnTo(spinner.Turn - 360, 1.1f).By(Ease.Linear).Loop().Real();

    public static Tween FadeTo(this SceneObject thing, float opacity, float seconds)
    {
        var group = thing.Get<Group>() ?? thing.Add<Group>();
        Tweens.Kill(group);
        return group.FadeTo(opacity, seconds).Real();
    }

    /// <summary>Changes the size from whatever an earlier movement has made of it: two must not pull at one thing.</summary>
    static Tween Grow(this SceneObject thing, float to, float seconds)
    {
        var owner = thing.Get<Growth>() ?? thing.Add<Growth>();
        Tweens.Kill(owner);
        return thing.ScaleTo(to, seconds).OwnedBy(owner).Real();
    }

    /// <summary>Owns the movement that changes an object's size.</summary>
    sealed class Growth : Component;
}

/// <summary>Sets an object in motion when it is first seen.</summary>
sealed class Moving(Func<SceneObject, Tween> motion) : Component
{
    protected override void Started() => motion(Object);
}
