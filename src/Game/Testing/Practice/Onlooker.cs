namespace Kettlorum.Game.Testing;

/// <summary>Somebody who knows the trade looks on while another cook works.</summary>
public static class Onlooker
{
    const float WorthWhile = 1;

    static readonly Plan plan = new(cooksAhead: false);

    /// <summary>He would have something to do at this moment, other than wait at a machine.</summary>
    public static bool SeesWork(Player cook) =>
        plan.Best(new(cook), errands: 1) is { First: not Machine { State: "production" }, Worth: >= WorthWhile };
}
