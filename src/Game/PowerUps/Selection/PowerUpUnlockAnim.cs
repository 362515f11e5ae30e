namespace Kettlorum.Game.PowerUps;

/// <summary>
/// The locked lift, and the animation that unlocks it: the padlock springs open and falls, and the door slides up.
/// </summary>
public sealed class PowerUpUnlockAnim : Component
{
    const float SpringSeconds = .25f;
    const float FallSeconds = .45f;
    const float SlideSeconds = .4f;

    readonly SceneObject door;
    readonly SceneObject padlock;

    /// <summary>Seconds from the purchase until the lift shows the power-ups.</summary>
    public float unlockDuration = 2.5f;

    /// <param name="parent">The lift's shaft, which hides everything that moves out of it.</param>
    internal PowerUpUnlockAnim(SceneObject parent)
    {
        door = parent.Picture("interface/power/door", 142);
        padlock = parent.Picture("interface/kit/lock", 84, y: -14);
    }

    public void ShowLocked()
    {
        foreach (var piece in (SceneObject[])[door, padlock])
        {
            Tweens.Kill(piece);
            piece.Scale = new(1);
            piece.Rotation = 0;
        }
        door.Y = 0;
        padlock.Y = -14;
    }

    public void Unlock(Action callback)
    {
        padlock.PunchScale(new(.3f), SpringSeconds).InRealTime();
        AfterReal(SpringSeconds, Fall);
        AfterReal(unlockDuration, callback);
    }

    void Fall()
    {
        PlayParticles();
        padlock.RotateTo(-70, FallSeconds).InRealTime();
        padlock.MoveYTo(-400, FallSeconds).WithEase(Ease.InQuad).InRealTime();
        door.MoveYTo(400, SlideSeconds).WithEase(Ease.InOutSine).Delay(FallSeconds).InRealTime();
    }

    public void PlayParticles()
    {
        Object
            .AddChild("sparkles")
            .Add(
                new Particles
                {
                    Faces = [Pictures.Get("icon/star")],
                    Seconds = 1.5f,
                    Bursts = [(0, 9)],
                    Area = new(60, 40),
                    Speed = new(60, 160),
                    Size = new(14, 26),
                    Life = new(.4f, .8f),
                    Sizes = [1, 0],
                }
            );
        SoundManager.instance.PlayFx("ui-star-1");
    }
}
