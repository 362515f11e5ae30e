namespace Kettlorum.Game.Online;

/// <summary>
/// The crossed whisk and ladle on the button that starts a duel. They clash every few seconds to attract attention.
/// </summary>
public sealed class KnifeSpinner : Component
{
    const float RestSeconds = 4;
    const float BetweenBlows = .22f;

    protected override void Enabled() => After(RestSeconds, Clash);

    void Clash()
    {
        Strike(1);
        After(BetweenBlows, () => Strike(2));
        After(RestSeconds, Clash);
    }

    void Strike(int i)
    {
        Object.PunchRotation(i == 1 ? 18 : -14, .3f, vibrato: 4);
        PlaySFX(i);
    }

    public void PlaySFX(int i) => SoundManager.instance.PlayFx($"ui-knife-{i}");
}
