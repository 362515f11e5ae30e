namespace Kettlorum.Game.Maps;

/// <summary>
/// Animates a turning page of the album: from right to left to turn forward, and from left to right to turn back.
/// </summary>
public sealed class PageFlipper : Component
{
    const int Frames = 5;
    const float FrameSeconds = .08f;

    Sprite page = null!;

    public event Action? OnFlipComplete;

    protected override void Created()
    {
        page = Object.GetRequired<Sprite>();
        page.IsOn = false;
        Object.Add(
            new PicturePreloader([
                .. Enumerable.Range(1, Frames).Select(i => Pictures.Get(page.Picture.Name, new($"{i}"))),
            ])
        );
    }

    public void Flip(bool forward) => StartRoutine(Play(forward));

    IEnumerator<object?> Play(bool forward)
    {
        SoundManager.instance.PlayFx("flip-card");
        page.Flip = !forward;
        page.IsOn = true;
        for (var i = 1; i <= Frames; i++)
        {
            page.State = $"{i}";
            yield return Wait.RealSeconds(FrameSeconds);
        }
        page.IsOn = false;
        OnFlipComplete.Raise();
    }
}
