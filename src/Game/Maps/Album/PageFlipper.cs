namespace Kettlorum.Game.Maps;

/// <summary>
/// Animates a turning page of the album: from right to left to turn forward, and from left to right to turn back.
/// </summary>
public sealed class PageFlipper : Component
{
    const int Moments = 5;
    const float MomentSeconds = .08f;

    Sprite leaf = null!;

    public event Action? OnFlipComplete;

    protected override void Created()
    {
        leaf = Object.GetRequired<Sprite>();
        leaf.IsOn = false;
        Object.Add(
            new PicturePreloader([
                .. Enumerable.Range(1, Moments).Select(i => Pictures.Get(leaf.Picture.Name, new($"{i}"))),
            ])
        );
    }

    public void Flip(bool forward) => StartRoutine(Play(forward));

    IEnumerator<object?> Play(bool forward)
    {
        SoundManager.instance.PlayFx("flip-card");
        leaf.Flip = !forward;
        leaf.IsOn = true;
        for (var i = 1; i <= Moments; i++)
        {
            leaf.State = $"{i}";
            yield return Wait.RealSeconds(MomentSeconds);
        }
        leaf.IsOn = false;
        OnFlipComplete.Raise();
    }
}
