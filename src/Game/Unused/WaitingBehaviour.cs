using System.Globalization;

namespace Kettlorum.Game.Unused;

/// <summary>Plays random idle animations while a guest waits.</summary>
public sealed class WaitingBehaviour : StateBehaviour
{
    /// <summary>
    /// A value of <see cref="WaitingResult.chance"/>. The animations with this value share the probability that the
    /// other animations leave over, in equal parts.
    /// </summary>
    const string Fill = "fill";

    /// <summary>An idle animation with several variants.</summary>
    public sealed class WaitingResult
    {
        /// <summary>The numbers of the first and the last variant.</summary>
        public int[] result_rng = [0, 0];

        /// <summary>The animator parameter that receives the number of the chosen variant.</summary>
        public string result_name = "idleRNG";

        /// <summary>The probability: a number, the name of an animator parameter that contains it, or "fill".</summary>
        public string chance = "0";

        public float flat_chance { get; internal set; }
        public float acum_chance { get; internal set; }
    }

    /// <summary>Seconds between two animations.</summary>
    public float cycle_time;

    public WaitingResult[] results = [];

    float acumT;
    bool init_flag = true;

    protected override void Entered(Animator animator, StateInfo state)
    {
        if (init_flag)
            Init(animator);
        acumT = 0;
        foreach (var result in results)
            animator.Set(result.result_name, 0);
    }

    protected override void Step(Animator animator, StateInfo state)
    {
        acumT += Time.Delta;
        if (acumT < cycle_time)
            return;
        acumT = 0;
        var random = Chance.Shared.NextSingle();
        if (Array.Find(results, result => random <= result.acum_chance) is { } result)
            animator.Set(result.result_name, Chance.Shared.Next(result.result_rng[0], result.result_rng[1] + 1));
    }

    void Init(Animator animator)
    {
        init_flag = false;
        var remaining = 1f;
        var unfilled = results.Length;
        foreach (var result in results)
        {
            if (result.chance == Fill)
                continue;
            result.flat_chance = float.TryParse(
                result.chance,
                NumberStyles.Float,
                CultureInfo.InvariantCulture,
                out var number
            )
                ? number
                : animator.Number(result.chance);
            remaining -= result.flat_chance;
            unfilled--;
        }
        var sum = 0f;
        foreach (var result in results)
        {
            if (result.chance == Fill && remaining > 0)
                result.flat_chance = remaining / unfilled;
            result.acum_chance = sum += result.flat_chance;
        }
    }
}
