namespace Kettlorum.Game.Machines;

/// <summary>The guest stays and plays along, where he can be seen.</summary>
public abstract class StageArcade(ArcadeSound? sound = null) : Arcade
{
    const float InsertCoinSeconds = 1.5f;

    /// <summary>Those who play, the first first: another may come before the play is over.</summary>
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
        if (customers.TryDequeue(out var guest) && !guest.IsGone)
            guest.Exit();
        base.EndCoin();
    }
}

public sealed class ArcadeSantaXmas() : StageArcade(new("arcade-santa", Stops: false));

/// <summary>Has three poses, and nobody knows which comes next.</summary>
public sealed class ArcadeStandValentine : StageArcade
{
    internal const int Poses = 3;

    public override void InsertCoin()
    {
        ani.Set("Blend", Chance.Shared.Next(Poses));
        base.InsertCoin();
    }
}

/// <summary>Has one boat: who comes while it is out leaves again.</summary>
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

/// <summary>The first ball takes longer.</summary>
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

/// <summary>An attraction that any cafe may have: its model brings its figures.</summary>
public sealed class ArcadeNoCustomer : Arcade
{
    /// <summary>Seconds that a play takes, and that its sound waits.</summary>
    public float ani_duration;
    public float delay;

    public string sound_id = "";
    public float volumne = 1;

    protected override float PlaySeconds => ani_duration;
    protected override ArcadeSound? Sound => sound_id.Length > 0 ? new(sound_id, After: delay, Volume: volumne) : null;
}

/// <summary>Rides off with the guest, and pays when it is back.</summary>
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
