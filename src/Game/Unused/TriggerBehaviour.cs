namespace Kettlorum.Game.Unused;

/// <summary>Fires a trigger of the animator after a random time, usually to leave the current state.</summary>
public sealed class TriggerBehaviour : StateBehaviour
{
    /// <summary>The shortest and the longest time, in seconds.</summary>
    public float[] cycle_time = [0, 0];

    public string trigger_name = "";

    float cycle_time_rng = 1;
    float acumT;

    protected override void Entered(Animator animator, StateInfo state)
    {
        cycle_time_rng = float.Lerp(cycle_time[0], cycle_time[1], Chance.Shared.NextSingle());
        acumT = 0;
    }

    /// <summary>Fires the trigger in every frame once the time is up, until the state is left.</summary>
    protected override void Step(Animator animator, StateInfo state)
    {
        acumT += Time.Delta;
        if (cycle_time_rng <= acumT)
            animator.Fire(trigger_name);
    }
}
