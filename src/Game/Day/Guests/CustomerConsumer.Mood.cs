namespace Kettlorum.Game.Day;

/// <summary>What can be seen and heard of his patience.</summary>
public sealed partial class CustomerConsumer
{
    GuestMood mood = GuestMood.Delighted;

    /// <summary>How much patience he has left for what he waits for just now.</summary>
    float PatienceLeft =>
        complete_order_timeout > 0 ? CompleteOrderTimeoutNormalized
        : take_order_timeout > 0 ? take_order_timeout / (pre_patience_time * GetPrePatienceLevelFactor())
        : 1;

    void ShowMood()
    {
        if (is_rage || Is_Complete)
            return;
        var now = GuestMoods.At(PatienceLeft);
        if (now == mood)
            return;
        if (now < mood && HasMainSounds)
            Grumble(now);
        mood = now;
        if (!CafeTable.IsMasked)
            face.SetProp("mood", (int)GuestMoods.Worse(mood, patience_level));
    }

    static void Grumble(GuestMood mood)
    {
        if (mood == GuestMood.Annoyed)
            SoundManager.instance.PlayFx("patience-low");
        else if (mood == GuestMood.Furious)
            SoundManager.instance.PlayFx("patience-last");
    }
}
