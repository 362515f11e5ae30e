namespace Kettlorum.Game;

/// <summary>What is heard of a machine. A rival's is silent: else the player would run for dishes that are not his.</summary>
public partial class Machine
{
    /// <summary>Of the run.</summary>
    SoundSource? audio_prod;

    void PlayRunSounds()
    {
        if (!Owner.CanMainSounds()) return;
        SoundManager.instance.PlayFx("machine-on");
        if (product is null) return;
        if (product.sound_prod.Length > 0) audio_prod = SoundManager.instance.PlayFx(product.sound_prod);
        else if (product.sound_prod_loop.Length > 0) audio_prod = SoundManager.instance.PlayFx(product.sound_prod_loop, loop: true);
    }

    void PlayDoneSounds()
    {
        if (!Owner.CanMainSounds()) return;
        SoundManager.instance.PlayFx("machine-done");
        if (product is { sound_done.Length: > 0 }) SoundManager.instance.PlayFx(product.sound_done);
    }

    void StopProductionSound() => audio_prod?.Stop();

    void PlayGrabSound()
    {
        if (!Owner.CanMainSounds()) return;
        if (Array.Exists(modules, module => !module.PlaySoundGrab(GetRemainingStock()))) return;
        SoundManager.instance.PlayFx(product is { sound_grab.Length: > 0 } ? product.sound_grab : "grab");
    }
}
