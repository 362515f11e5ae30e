namespace Kettlorum.Game.Core;

/// <summary>
/// Answers yes or no by drawing from a bag. A chance of 30 % therefore means exactly three in every ten answers, and no
/// machine breaks five times in a row. Optionally, the first answers of each round are always no.
/// </summary>
public sealed class RandomBox
{
    readonly ListRefill<bool> list_fragments;
    readonly int o_grace_items;
    readonly int o_count;
    int i_grace_items;
    int i_count;

    /// <param name="pick_chance">The chance of a yes, from 0 to 1. It's rounded to hundredths.</param>
    /// <param name="grace_items">How many answers at the start of each round are always no.</param>
    /// <param name="r">The generator to draw with, or null for the shared one.</param>
    public RandomBox(float pick_chance, int grace_items = 0, Random? r = null)
        : this(Fragments(pick_chance), grace_items, r) { }

    public RandomBox(int pick_yes, int pick_total, int grace_items = 0)
        : this(Fragments(pick_yes, pick_total), grace_items, null) { }

    RandomBox(IEnumerable<bool> fragments, int grace_items, Random? r)
    {
        list_fragments = new(fragments, r);
        if (list_fragments.Count == 0)
            list_fragments.Add(false);
        o_count = i_count = list_fragments.Count;
        o_grace_items = i_grace_items = grace_items;
    }

    public bool Pick()
    {
        if (o_grace_items == 0)
            return list_fragments.FetchRandom();
        var isGrace = i_grace_items > 0;
        if (isGrace)
        {
            i_grace_items--;
            list_fragments.Remove(false);
        }
        CountPick();
        return !isGrace && list_fragments.FetchRandom();
    }

    void CountPick()
    {
        if (--i_count > 0)
            return;
        i_count = o_count;
        i_grace_items = o_grace_items;
    }

    static IEnumerable<bool> Fragments(float chance)
    {
        var percent = (int)MathF.Round(Math.Clamp(chance, 0, 1) * 100);
        if (percent == 0)
            return [];
        var divisor = NumberUtils.GCD(percent, 100);
        return Fragments(percent / divisor, 100 / divisor);
    }

    static IEnumerable<bool> Fragments(int yes, int total) =>
        Enumerable.Range(0, Math.Max(0, total)).Select(i => i < yes);
}
