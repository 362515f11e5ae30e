using System.Globalization;

namespace Kettlorum.Game.Unused;

/// <summary>Now and then while somebody waits, picks one of the things that he may do meanwhile.</summary>
public sealed class WaitingBehaviour : StateBehaviour
{
    /// <summary>Shares what the others leave.</summary>
    const string Fill = "fill";

    /// <summary>One thing to do, in several variants.</summary>
    public sealed class WaitingResult
    {
        /// <summary>The first and the last variant.</summary>
        public int[] result_rng = [0, 0];

        /// <summary>The animator's number that is told the variant.</summary>
        public string result_name = "idleRNG";

        /// <summary>A number, an animator's number by its name, or "fill".</summary>
        public string chance = "0";

        public float flat_chance { get; internal set; }
        public float acum_chance { get; internal set; }
    }

    /// <summary>Seconds from one pick to the next.</summary>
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
        var draw = Chance.Shared.NextSingle();
        if (Array.Find(results, result => draw <= result.acum_chance) is { } result)
            animator.Set(result.result_name, Chance.Shared.Next(result.result_rng[0], result.result_rng[1] + 1));
    }

    void Init(Animator animator)
    {
        init_flag = false;
        var rest = 1f;
        var open = results.Length;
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
            rest -= result.flat_chance;
            open--;
        }
        var sum = 0f;
        foreach (var result in results)
        {
            if (result.chance == Fill && rest > 0)
                result.flat_chance = rest / open;
            result.acum_chance = sum += result.flat_chance;
        }
    }
}
