namespace Kettlorum.Game.Unused;

/// <summary>Plays a sound when an animation clip of the model calls <see cref="Beep"/>.</summary>
public sealed class MachineSignalSound : Component
{
    public string sound_id = "";

    public void Beep() => SoundManager.instance.PlayFx(sound_id);
}
