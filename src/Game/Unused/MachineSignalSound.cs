namespace Kettlorum.Game.Unused;

/// <summary>Lets a model's clip make a sound, by a call of "Beep".</summary>
public sealed class MachineSignalSound : Component
{
    public string sound_id = "";

    public void Beep() => SoundManager.instance.PlayFx(sound_id);
}
