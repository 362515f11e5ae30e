namespace Kettlorum.Game.Machines;

/// <summary>The sound of an attraction while a guest plays.</summary>
/// <param name="After">Seconds from the start of play to the start of the sound.</param>
/// <param name="Stops">If true, the sound is cut off when play ends.</param>
public sealed record ArcadeSound(string Id, bool Loops = false, float After = 0, float Volume = 1, bool Stops = true);

/// <summary>
/// An attraction that is busy for a fixed time when a guest plays. On arrival, the guest disappears, because the
/// attraction's own animation shows a guest who plays. Most attractions only differ in how long they take and how they
/// sound.
/// </summary>
public abstract class Arcade : Servicer, HandledBehaviour.IHandlerBehaviour
{
    protected abstract float PlaySeconds { get; }

    /// <summary>The sound while a guest plays, or null if the attraction is silent.</summary>
    protected virtual ArcadeSound? Sound => null;

    /// <summary>Seconds between the guest's arrival and the start of play.</summary>
    protected virtual float SecondsBeforePlay => 0;

    /// <summary>True if the cook can play, too.</summary>
    protected virtual bool IsOpenToCook => false;

    protected Animator ani => Object.Children[0].GetRequired<Animator>();

    /// <summary>The sound that was started last, or null if none has been started yet.</summary>
    protected SoundSource? audio_play { get; set; }

    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        customer.ByeBye();
        if (SecondsBeforePlay > 0)
            After(SecondsBeforePlay, InsertCoin);
        else
            InsertCoin();
    }

    /// <summary>Lets the cook play. The cook pays nothing, and can leave immediately.</summary>
    public override void Poke(Player player, ObjectMove.ActionDTO action)
    {
        base.Poke(player, action);
        Begin();
        After(PlaySeconds, End);
    }

    public virtual void InsertCoin()
    {
        Begin();
        After(PlaySeconds, EndCoin);
    }

    void Begin()
    {
        ani.Set("isPlaying", true);
        if (Sound is not { } sound)
            return;
        // The next guest can start to play before the previous one has finished, but only the latest sound is stored
        // here. If the earlier sound weren't stopped now, nothing could stop it later, and it might loop forever.
        if (sound.Stops)
            audio_play?.Stop();
        audio_play = SoundManager.instance.PlayFx(sound.Id, sound.Loops, sound.After);
        audio_play?.Volume = sound.Volume;
    }

    public virtual void EndCoin()
    {
        End();
        Collect();
    }

    void End()
    {
        ani.Set("isPlaying", false);
        if (Sound is { Stops: true })
            audio_play?.Stop();
    }

    public override void OnPokeClicked()
    {
        if (IsOpenToCook)
            base.OnPokeClicked();
    }

    public virtual void OnEnterState(string name, Animator animator, StateInfo stateInfo) { }

    public virtual void OnExitState(string name, Animator animator, StateInfo stateInfo) { }

    protected override void Destroyed() => audio_play?.Stop();
}
