namespace Kettlorum.Game.Machines;

/// <summary>This part plays the sounds of a run, and the one for taking a dish.</summary>
public partial class Machine
{
    /// <summary>The sound of the latest run that had one. Null if none has had one yet.</summary>
    SoundSource? audio_prod;

    void PlayRunSounds()
    {
        Owner.PlayFx("machine-on");
        if (product is null)
            return;
        if (product.sound_prod.Length > 0)
            audio_prod = Owner.PlayFx(product.sound_prod);
        else if (product.sound_prod_loop.Length > 0)
            audio_prod = Owner.PlayFx(product.sound_prod_loop, loop: true);
    }

    void MuteAfterHours() => audio_prod?.Volume = GenericLogic.IsLevelSilent ? 0 : 1;

    void PlayDoneSounds()
    {
        if (GenericLogic.IsLevelSilent)
            return;
        Owner.PlayFx("machine-done");
        if (product is { sound_done.Length: > 0 })
            Owner.PlayFx(product.sound_done);
    }

    void StopProductionSound() => audio_prod?.Stop();

    void PlayGrabSound()
    {
        if (Array.Exists(modules, module => !module.PlaySoundGrab(GetRemainingStock())))
            return;
        Owner.PlayFx(product is { sound_grab.Length: > 0 } ? product.sound_grab : "grab");
    }
}
