namespace Kettlorum.Game.Machines;

/// <summary>An attraction at which the guest remains visible while playing.</summary>
public abstract class VisibleGuestArcade(ArcadeSound? sound = null) : Arcade
{
    const float InsertCoinSeconds = 1.5f;

    /// <summary>
    /// The guests who are playing, in order of arrival. A second guest can arrive before the first has finished.
    /// </summary>
    readonly Queue<CustomerArcade> customers = new();

    protected override float PlaySeconds => 2.5f;
    protected override ArcadeSound? Sound => sound;

    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        var guest = (CustomerArcade)customer;
        customers.Enqueue(guest);
        guest.PlayInsertCoin();
        After(InsertCoinSeconds, InsertCoin);
    }

    public override void EndCoin()
    {
        if (customers.TryDequeue(out var guest) && !guest.IsDestroyed)
            guest.Exit();
        base.EndCoin();
    }
}

public sealed class ArcadeSantaXmas() : VisibleGuestArcade(new("arcade-santa", Stops: false));

/// <summary>
/// A shooting gallery. Its picture has several poses for a guest who plays, and one of them is chosen at random each
/// time.
/// </summary>
public sealed class ArcadeStandValentine : VisibleGuestArcade
{
    internal const int Poses = 3;

    public override void InsertCoin()
    {
        ani.Set("Blend", Chance.Shared.Next(Poses));
        base.InsertCoin();
    }
}

/// <summary>A gondola, which takes one guest at a time. Guests who arrive while it's away leave again.</summary>
public sealed class ArcadeGondolierVal23() : PlainArcade(11, new("arcade-boat", Loops: true))
{
    bool isPlaying;

    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        if (isPlaying)
            customer.ByeBye();
        else
            base.Poke(customer, action);
    }

    public override void InsertCoin()
    {
        isPlaying = true;
        base.InsertCoin();
    }

    public override void EndCoin()
    {
        isPlaying = false;
        base.EndCoin();
    }
}

/// <summary>An attraction at which guests play for longer at level 1.</summary>
public sealed class ArcadeBasketBra : Arcade
{
    int level;

    protected override float PlaySeconds => level == 1 ? 6.5f : 5.6f;
    protected override ArcadeSound? Sound => new("arcade-br-dancer", Loops: true);

    protected override void Started()
    {
        level = Level;
        base.Started();
    }
}

/// <summary>An attraction without a class of its own. Its duration and sound are defined in the cafe's table.</summary>
public sealed class ArcadeNoCustomer : Arcade
{
    /// <summary>How long a guest plays, in seconds.</summary>
    public float ani_duration;

    /// <summary>Seconds from the start of play to the start of the sound.</summary>
    public float delay;

    public string sound_id = "";
    public float volumne = 1;

    protected override float PlaySeconds => ani_duration;
    protected override ArcadeSound? Sound => sound_id.Length > 0 ? new(sound_id, After: delay, Volume: volumne) : null;
}

/// <summary>A toy train that drives off with the guest. The guest pays when the train returns.</summary>
public sealed class ArcadeTrainXmas : Arcade
{
    internal const float RideSeconds = 2;

    protected override float PlaySeconds => RideSeconds;

    public override void Poke(Customer customer, ObjectMove.ActionDTO action)
    {
        customer.ByeBye();
        ani.Fire("isChuchu");
    }

    public override void OnEnterState(string name, Animator animator, StateInfo stateInfo)
    {
        if (name != "recoger")
            return;
        audio_play = SoundManager.instance.PlayFx("arcade-train");
        After(PlaySeconds, RideOff);
    }

    public void RideOff() => Collect();
}
