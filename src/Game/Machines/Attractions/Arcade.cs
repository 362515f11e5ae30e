namespace Kettlorum.Game.Machines;

/// <summary>What is heard of a play.</summary>
/// <param name="Id">Of the sound.</param>
/// <param name="After">Seconds from the play's start.</param>
/// <param name="Stops">It ends with the play, however long it is.</param>
public sealed record ArcadeSound(string Id, bool Loops = false, float After = 0, float Volume = 1, bool Stops = true);

/// <summary>
/// An attraction that plays for a while. The guest is gone as soon as it begins, for the model shows him playing. Most differ in their
/// figures alone.
/// </summary>
public abstract class Arcade : Servicer, HandledBehaviour.IHandlerBehaviour
{
    /// <summary>Seconds that a play takes.</summary>
    protected abstract float PlaySeconds { get; }

    /// <summary>Null for a play in silence.</summary>
    protected virtual ArcadeSound? Sound => null;

    /// <summary>Seconds from the guest's arrival to the play.</summary>
    protected virtual float SecondsBeforePlay => 0;

    /// <summary>The cook may play, too.</summary>
    protected virtual bool CallsCook => false;

    /// <summary>The animator of its model.</summary>
    protected Animator ani => Object.Children[0].Need<Animator>();

    /// <summary>The sound of the newest play.</summary>
    protected SoundSource? audio_play { get; set; }

    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        customer.ByeBye();
        if (SecondsBeforePlay > 0)
            After(SecondsBeforePlay, InsertCoin);
        else
            InsertCoin();
    }

    /// <summary>The cook has other things to do: he sees how it begins, and nobody pays.</summary>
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
        // Another may play before a long play is over, and only the newest sound is kept. One that nobody keeps would never end.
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
        if (CallsCook)
            base.OnPokeClicked();
    }

    public virtual void OnEnterState(string name, Animator animator, StateInfo stateInfo) { }

    public virtual void OnExitState(string name, Animator animator, StateInfo stateInfo) { }

    protected override void Destroyed() => audio_play?.Stop();
}
