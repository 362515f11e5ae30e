namespace Kettlorum.Game.Testing;

/// <summary>Finds out whether a bot's cook could do something useful.</summary>
public static class Onlooker
{
    const float WorthWhile = 1;

    static readonly Plan plan = new(cooksAhead: false);

    /// <summary>Returns true if there is something worth doing now, other than waiting at a machine.</summary>
    public static bool HasWorkToDo(Player cook) =>
        plan.Best(new(cook), errands: 1)
            is { First: not Machine { State: MachineStates.Production }, Worth: >= WorthWhile };
}
