namespace Kettlorum.Game.Interface;

/// <summary>
/// The animations of the interface, all in one place so that they have the same style. They run on real time, because
/// popups also open while the game is paused.
/// </summary>
public static class InterfaceAnimations
{
    /// <summary>Seconds between two stars that drop in, and between two coins that fly off.</summary>
    public const float NextStar = .22f;
    public const float NextCoin = .04f;

    /// <summary>A popup grows to its full size as it opens.</summary>
    public static Tween AnimateOpening(this SceneObject panel)
    {
        panel.Scale = new(.8f);
        return panel.Grow(1, .24f).WithEase(Ease.OutBack);
    }

    public static Tween ScaleForPress(this SceneObject button) => button.Grow(.96f, .06f);

    public static Tween ScaleToNormal(this SceneObject button) => button.Grow(1, .14f).WithEase(Ease.OutBack);

    /// <summary>The hover effect: the button grows slightly.</summary>
    public static Tween ScaleForHover(this SceneObject button) => button.Grow(1.04f, .1f);

    /// <summary>Shows the state of a control by its size: larger on hover, smaller while pressed.</summary>
    internal static void ScaleForState(this SceneObject face, ControlState state)
    {
        if (state == ControlState.Pressed)
            face.ScaleForPress();
        else if (state == ControlState.PointedAt)
            face.ScaleForHover();
        else
            face.ScaleToNormal();
    }

    /// <summary>The endless pulse of the glow around a screen's main button.</summary>
    public static Tween Pulse(this SceneObject glow) => glow.Grow(1.05f, .6f).WithEase(Ease.InOutSine).Loop(yoyo: true);

    /// <summary>
    /// Drops a star that was won into its place. <paramref name="turn"/> is the number of stars that drop before it.
    /// </summary>
    public static Tween DropIn(this SceneObject star, int turn = 0)
    {
        var restRotation = star.Rotation;
        star.Scale = default;
        Tweens
            .To(star, () => restRotation + 20, value => star.Rotation = value, restRotation, .35f)
            .Delay(turn * NextStar)
            .WithEase(Ease.OutBack)
            .InRealTime();
        return Tweens
            .To(star, static () => 2, value => star.Scale = new(value), 1, .35f)
            .Delay(turn * NextStar)
            .WithEase(Ease.OutBack)
            .InRealTime();
    }

    /// <summary>
    /// Lets a coin fly in an arc to a position on the screen, where it disappears. <paramref name="turn"/> is the
    /// number of coins that fly off before it.
    /// </summary>
    public static Tween FlyTo(this SceneObject coin, Vector2 destination, int turn)
    {
        var start = coin.WorldPosition;
        var progress = 0f;
        var offset = destination - start;
        var controlPoint = start + offset / 2 + new Vector2(offset.Y, -offset.X) * .25f;
        return Tweens
            .To(
                coin,
                () => progress,
                value =>
                {
                    progress = value;
                    coin.WorldPosition = Vector2.Lerp(
                        Vector2.Lerp(start, controlPoint, progress),
                        Vector2.Lerp(controlPoint, destination, progress),
                        progress
                    );
                },
                1,
                .55f
            )
            .WithEase(Ease.InQuad)
            .Delay(turn * NextCoin)
            .Then(coin.Destroy)
            .InRealTime();
    }

    /// <summary>Lets coins fly from an object into the pill that shows how many the player has.</summary>
    public static void FlyCoinsInto(this SceneObject source, SceneObject pill, string icon, int coins)
    {
        var target = pill.ToWorld(new(-pill.Size.X / 2, 0));
        for (var i = 0; i < coins; i++)
        {
            var coin = SceneObject.Build(
                icon,
                coin => coin.Picture(icon, 42).GetRequired<Sprite>().SortOrder = 1000,
                at: source.WorldPosition
            );
            coin.FlyTo(target, i).Then(() => pill.Bump());
        }
    }

    /// <summary>A short jump in size, which shows that something has arrived here.</summary>
    public static Tween Bump(this SceneObject pill)
    {
        pill.Scale = new(1.1f);
        return pill.Grow(1, .14f);
    }

    public static Tween CountTo(this Counter total, double sum) => total.RunTo(sum, .6f).InRealTime();

    public static Tween Spin(this SceneObject spinner) =>
        spinner.RotateTo(spinner.Rotation - 360, 1.1f).WithEase(Ease.Linear).Loop().InRealTime();

    public static Tween FadeTo(this SceneObject target, float opacity, float seconds)
    {
        var group = target.Get<Group>() ?? target.Add<Group>();
        Tweens.Kill(group);
        if (seconds == 0)
            group.Opacity = opacity; // The tween may only begin in the next frame.
        return group.FadeTo(opacity, seconds).InRealTime();
    }

    /// <summary>
    /// Scales an object from its current size. Any previous size animation of the object is stopped first, because the
    /// two would interfere.
    /// </summary>
    static Tween Grow(this SceneObject target, float to, float seconds)
    {
        var owner = target.Get<ScaleAnimation>() ?? target.Add<ScaleAnimation>();
        Tweens.Kill(owner);
        return target.ScaleTo(to, seconds).OwnedBy(owner).InRealTime();
    }

    /// <summary>
    /// The owner of an object's size animation. It allows <see cref="Grow"/> to stop this animation and no others.
    /// </summary>
    sealed class ScaleAnimation : Component;
}

/// <summary>Starts an animation when its object is first shown.</summary>
sealed class AnimateOnStart(Func<SceneObject, Tween> motion) : Component
{
    protected override void Started() => motion(Object);
}
