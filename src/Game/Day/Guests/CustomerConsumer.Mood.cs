namespace Kettlorum.Game.Day;

/// <summary>The visible and audible signs of a guest's patience.</summary>
public sealed partial class CustomerConsumer
{
    GuestMood mood = GuestMood.Delighted;

    /// <summary>The fraction of patience that is left for whatever the guest is waiting for now.</summary>
    float PatienceLeft =>
        complete_order_timeout > 0 ? CompleteOrderTimeoutNormalized
        : take_order_timeout > 0 ? take_order_timeout / (pre_patience_time * GetPrePatienceLevelFactor())
        : 1;

    void ShowMood()
    {
        if (is_rage || Is_Complete)
            return;
        var now = GuestMoods.FromPatience(PatienceLeft);
        if (now == mood)
            return;
        if (now < mood && HasMainSounds)
            PlayMoodSound(now);
        mood = now;
        if (!CafeTable.IsMasked)
            face.SetProp("mood", (int)GuestMoods.LimitByPatienceLevel(mood, patience_level));
    }

    static void PlayMoodSound(GuestMood mood)
    {
        if (mood == GuestMood.Annoyed)
            SoundManager.instance.PlayFx("patience-low");
        else if (mood == GuestMood.Furious)
            SoundManager.instance.PlayFx("patience-last");
    }
}
