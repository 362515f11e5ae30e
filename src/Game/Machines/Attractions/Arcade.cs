namespace Kettlorum.Game.Machines;

/// <summary>The sound that an attraction makes during a play.</summary>
/// <param name="After">Seconds from the start of the play until the sound starts.</param>
/// <param name="Stops">If true, the sound is cut off at the end of the play.</param>
public sealed record ArcadeSound(string Id, bool Loops = false, float After = 0, float Volume = 1, bool Stops = true);

/// <summary>
/// An attraction that is busy for a while each time a guest plays with it. The guest disappears as soon as the play
/// begins, because the model shows a guest playing. Most attractions differ only in their durations and sounds.
/// </summary>
public abstract class Arcade : Servicer, HandledBehaviour.IHandlerBehaviour
{
    protected abstract float PlaySeconds { get; }

    /// <summary>The sound of a play, or null if it is silent.</summary>
    protected virtual ArcadeSound? Sound => null;

    /// <summary>Seconds between the guest's arrival and the start of the play.</summary>
    protected virtual float SecondsBeforePlay => 0;

    /// <summary>True if the cook can play with it, too.</summary>
    protected virtual bool IsOpenToCook => false;

    /// <summary>The model's animator.</summary>
    protected Animator ani => Object.Children[0].GetRequired<Animator>();

    /// <summary>The sound of the latest play.</summary>
    protected SoundSource? audio_play { get; set; }

    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        customer.ByeBye();
        if (SecondsBeforePlay > 0)
            After(SecondsBeforePlay, InsertCoin);
        else
            InsertCoin();
    }

    /// <summary>Starts a play for the cook, who leaves again at once and doesn't pay.</summary>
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
        // A second play can begin before a long one is over, but only the latest sound is stored. Unless the previous
        // one is stopped here, it might loop for ever.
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
