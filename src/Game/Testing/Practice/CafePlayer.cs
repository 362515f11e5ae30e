namespace Kettlorum.Game.Testing;

/// <summary>
/// A simulated player who runs a cafe: it looks, taps one thing, and looks again. <see cref="CookSkill"/> decides how
/// well.
/// </summary>
/// <param name="seed">
/// The seed that decides when the player taps a wrong machine. The same seed always plays a day in the same way.
/// </param>
public sealed class CafePlayer(TestGame game, CookSkill skill, int seed = 1)
{
    /// <summary>
    /// After throwing away this many things in a row, the player throws away everything else that the cook holds, too.
    /// </summary>
    const int MostBinned = 2;

    readonly Random random = new(seed);
    readonly Plan plan = new(skill.CooksAhead);

    /// <summary>How many things were thrown away since the cook last served a guest or had both hands free.</summary>
    int binned;

    /// <summary>The number of seconds in which there was nothing to do.</summary>
    public float IdleSeconds { get; private set; }

    static Player Cook =>
        PlayerManager.instance.Player1
        ?? throw new InvalidOperationException("There is no cook for the simulated player to control.");
    static ObjectPoke? Bin => WorldIso.instance.GetPoke("deco-trash");
    static IEnumerable<SlotDesk> Desks =>
        WorldIso.instance.GetPokes().OfType<SlotDesk>().Where(static desk => desk.omni_player == Cook.omniPlayer);
    static IEnumerable<Machine> Machines =>
        WorldIso
            .instance.GetMachines()
            .OfType<Machine>()
            .Where(static machine => machine.omni_player == Cook.omniPlayer);

    /// <summary>Plays until the condition is true.</summary>
    public void WorkUntil(Func<bool> condition)
    {
        for (var left = 600f; !condition(); left -= skill.SecondsPerTap)
        {
            if (left < 0)
                throw game.Stuck("The simulated player did not finish within 600 seconds.");
            if (GenericLogic.Current is { IsRunning: true } && (skill != CookSkill.Idle || IsLesson))
                Work();
            game.Play(skill.SecondsPerTap);
        }
    }

    /// <summary>
    /// True during the lesson at the start of a day. Even a player who does nothing has to complete it, because the day
    /// wouldn't begin otherwise.
    /// </summary>
    static bool IsLesson => TutorialManager.Current is { is_active: true };

    void Work()
    {
        if (Choose() is { } thing)
            game.TryTap(thing.Object);
        else if (Errands == 0)
            IdleSeconds += skill.SecondsPerTap;
    }

    /// <summary>
    /// Chooses the next thing to tap. Coins and repairs come first, because they don't need the cook.
    /// </summary>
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
        var state = new PredictedState(Cook);
        // Something that can't be used would occupy one hand for the rest of the day. Dishes that need both hands could
        // then never be finished, and would be thrown away again and again.
        var target = binned >= MostBinned && state.Held.Length > 0 ? Bin : plan.Best(state, skill.StepsPlanned).First;
        if (target is TrashCan)
            binned++;
        else if (target is SlotDesk || state.Held.Length == 0)
            binned = 0;
        return target is Machine && random.NextSingle() < skill.Slips
            ? Machines.ElementAt(random.Next(Machines.Count()))
            : target;
    }

    static int Errands => Cook.Move.NextObjects.Count() + (Cook.Move.Using is null ? 0 : 1);
}
