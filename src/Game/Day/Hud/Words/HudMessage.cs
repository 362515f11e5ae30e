namespace Kettlorum.Game.Day;

/// <summary>
/// A message that bounces into place in front of a rotating flash, rises, and disappears after two seconds.
/// </summary>
public abstract class WordMessage : Component
{
    const float FlashTurnSeconds = 2;
    const float ParticlesAfter = .4f;
    const float MakeWaySeconds = .15f;

    Sequence? s;
    Sequence? s2;

    public required Sprite img_flash;

    /// <summary>Particles that start while the message bounces, or null for none.</summary>
    public SceneObject? particles;

    /// <summary>The object with the whole message, including its sign.</summary>
    private protected abstract SceneObject Word { get; }

    private protected abstract float LastHeight { get; }

    protected override void Started()
    {
        Word.Position = new(0, -79);
        Word.Scale = Vector2.One;
        s = Tweens
            .Sequence(this)
            .Append(Word.MoveYTo(-6, .2f))
            .Join(Word.ScaleTo(.75f, .2f))
            .Join(FadeWord(1, .2f))
            .Append(Word.MoveYTo(-3, .2f))
            .Join(Word.ScaleTo(1.25f, .2f))
            .Append(Word.MoveYTo(0, .2f))
            .Join(Word.ScaleTo(1, .2f))
            .Append(Word.MoveYTo(19, 1))
            .Append(Word.MoveYTo(LastHeight, .4f))
            .Join(FadeWord(0, .4f))
            .Call(ByeBye);
        Flash();
        if (particles is not null)
            After(ParticlesAfter, ShowParticles);
    }

    void Flash()
    {
        var flash = img_flash.Object;
        flash.Position = default;
        flash.Scale = default;
        img_flash.Tint = Color.Clear;
        flash.RotateTo(360, FlashTurnSeconds).WithEase(Ease.Linear).Loop().OwnedBy(this);
        s2 = Tweens
            .Sequence(this)
            .AppendPause(.2f)
            .Append(flash.ScaleTo(1, .4f))
            .Join(FadeFlash(1))
            .Append(flash.MoveYTo(21, .6f))
            .Append(flash.MoveYTo(24, .4f))
            .Join(flash.ScaleTo(0, .4f))
            .Join(FadeFlash(0));
    }

    private protected abstract Tween FadeWord(float opacity, float seconds);

    Tween FadeFlash(float opacity) =>
        Tweens.To(
            img_flash,
            () => img_flash.Tint.A,
            value => img_flash.Tint = img_flash.Tint with { A = value },
            opacity,
            .4f
        );

    public void ShowParticles() => particles?.Active = true;

    public void ByeBye() => Object.Destroy();

    /// <summary>
    /// Fades the message out early to make room for another one, because the player can't read two at the same time.
    /// </summary>
    internal void FadeOutEarly()
    {
        s?.Kill();
        FadeWord(0, MakeWaySeconds).Then(ByeBye);
    }

    protected override void Destroyed()
    {
        s?.Kill();
        s2?.Kill();
    }
}

/// <summary>A message that fades out at the end. It is a picture, or a sign with a picture of its text.</summary>
public sealed class HudMessage : WordMessage
{
    const float Faint = .15f;

    Group all = new();

    public required Sprite img_word;

    private protected override SceneObject Word => img_word.Object;
    private protected override float LastHeight => 130;

    protected override void Created()
    {
        all = Word.Add<Group>();
        all.Opacity = Faint;
    }

    private protected override Tween FadeWord(float opacity, float seconds) => all.FadeTo(opacity, seconds);
}

/// <summary>A message that's shown by a label, and not by a picture. It flies out at the top of the screen.</summary>
public sealed class HudMessage2 : WordMessage
{
    public required Label img_word;

    private protected override SceneObject Word => img_word.Object;
    private protected override float LastHeight => 450;

    /// <summary>Waits instead of fading, because this message stays opaque until it has left the screen.</summary>
    private protected override Tween FadeWord(float opacity, float seconds) => Tweens.Wait(this, seconds);
}
