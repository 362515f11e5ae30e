namespace Kettlorum.Game.Testing;

/// <summary>
/// Runs a cafe as a player with two eyes and one finger would: looks, taps one thing, and looks again. How well, is a matter of skill.
/// </summary>
/// <param name="game">Where he taps.</param>
/// <param name="skill">How well he plays.</param>
/// <param name="seed">Of his slips: with the same one he plays the same day again.</param>
public sealed class Waiter(TestGame game, CookSkill skill, int seed = 1)
{
    /// <summary>How often he bins something: after that he does not trust what is left in his hands.</summary>
    const int MostBinned = 2;

    readonly Random luck = new(seed);
    readonly Plan plan = new(skill.CooksAhead);

    /// <summary>How much he has thrown away since he has served somebody or had both hands free.</summary>
    int binned;

    /// <summary>How long there was nothing to do so far.</summary>
    public float DullSeconds { get; private set; }

    static Player Cook =>
        PlayerManager.instance.Player1 ?? throw new InvalidOperationException("There is no cook to be sent anywhere.");
    static ObjectPoke? Bin => WorldIso.instance.GetPoke("deco-trash");
    static IEnumerable<SlotDesk> Desks =>
        WorldIso.instance.GetPokes().OfType<SlotDesk>().Where(static desk => desk.omni_player == Cook.omniPlayer);
    static IEnumerable<Machine> Machines =>
        WorldIso
            .instance.GetMachines()
            .OfType<Machine>()
            .Where(static machine => machine.omni_player == Cook.omniPlayer);

    /// <summary>Works until something is so.</summary>
    public void WorkUntil(Func<bool> condition)
    {
        for (var left = 600f; !condition(); left -= skill.SecondsPerTap)
        {
            if (left < 0)
                throw game.Stuck("The waiter gives up.");
            if (GenericLogic.Current is { IsRunning: true } && (skill != CookSkill.Idle || IsLesson))
                Work();
            game.Play(skill.SecondsPerTap);
        }
    }

    /// <summary>Whoever only looks on has to do what it asks for, or the day would never begin.</summary>
    static bool IsLesson => TutorialManager.Current is { is_active: true };

    void Work()
    {
        if (Choose() is { } thing)
            game.TryTap(thing.Object);
        else if (Errands == 0)
            DullSeconds += skill.SecondsPerTap;
    }

    /// <summary>First what needs no cook: coins and repairs. Then what is worth most.</summary>
    ObjectPoke? Choose()
    {
        if (Desks.FirstOrDefault(static desk => desk.HasCoin) is { } coin)
            return coin;
        if (
            Machines.FirstOrDefault(static machine => machine.IsBroken && machine.GetRemainingStock() == 0) is
            { } broken
        )
            return broken;
        if (Errands >= skill.ErrandsAhead)
            return null;
        var now = new Foresight(Cook);
        // What he cannot use would fill one hand for the rest of the day, and everything that needs two would go into the bin again.
        var meant = binned >= MostBinned && now.Held.Length > 0 ? Bin : plan.Best(now, skill.StepsPlanned).First;
        if (meant is TrashCan)
            binned++;
        else if (meant is SlotDesk || now.Held.Length == 0)
            binned = 0;
        return meant is Machine && luck.NextSingle() < skill.Slips
            ? Machines.ElementAt(luck.Next(Machines.Count()))
            : meant;
    }

    static int Errands => Cook.Move.Ahead.Count() + (Cook.Move.Using is null ? 0 : 1);
}
