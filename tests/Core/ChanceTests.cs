namespace Kettlorum.Tests.Core;

public class ChanceTests
{
    /// <summary>
    /// Recorded days are replayed from their seed, so a new version of .NET must never change these numbers.
    /// </summary>
    [Theory]
    [InlineData(0, new[] { 726, 817, 768, 558, 206, 558 })]
    [InlineData(7, new[] { 383, 871, 660, 52, 366, 676 })]
    [InlineData(-42, new[] { 668, 140, 125, 522, 168, 262 })]
    [InlineData(int.MinValue, new[] { 726, 817, 768, 558, 206, 558 })]
    public void Same_seed_always_draws_the_same_numbers(int seed, int[] expected)
    {
        var random = new Random(seed);
        Assert.Equal(expected, Enumerable.Range(0, 6).Select(_ => random.Next(1000)));
    }

    [Theory]
    [InlineData(.3f, 0, 10, 3)]
    [InlineData(.25f, 0, 4, 1)]
    [InlineData(.125f, 0, 25, 3)] // The chance of 12.5 % is rounded to the even 12 %, which is 3 in 25.
    [InlineData(0f, 0, 1, 0)]
    [InlineData(1f, 0, 1, 1)]
    [InlineData(.5f, 2, 2, 0)] // The grace period fills the whole round.
    public void Random_box_says_yes_exactly_as_often_as_promised_in_every_round(
        float chance,
        int grace,
        int roundLength,
        int hits
    )
    {
        var box = new RandomBox(chance, grace, new Random(3));
        for (var i = 0; i < 5; i++)
            Assert.Equal(hits, Enumerable.Range(0, roundLength).Count(_ => box.Pick()));
    }

    [Fact]
    public void Random_box_starts_every_round_with_its_grace_period()
    {
        var box = new RandomBox(pick_yes: 1, pick_total: 3, grace_items: 2);
        Assert.Equal([false, false, true, false, false, true], Enumerable.Range(0, 6).Select(_ => box.Pick()));
    }

    [Fact]
    public void Pool_returns_every_item_once_before_it_repeats_any()
    {
        var pool = new ListRefill<string>(["tea", "cake", "tea"], new Random(1));
        pool.Remove("tea");
        Assert.Equal(["cake", "tea"], [pool.FetchFirst(), pool.FetchLast()]);
        Assert.False(pool.CanFetchRandom);
        Assert.Equal(
            ["cake", "tea", "tea"],
            new[] { pool.FetchRandom(), pool.FetchRandom(), pool.FetchRandom() }.Order()
        );
        Assert.Equal(3, pool.Count);
    }

    [Fact]
    public void Remaining_probability_goes_to_the_first_entry()
    {
        var gifts = new RandomDistribution();
        gifts.Add("ribbon", .2f);
        gifts.Add("hat", .3f);
        foreach (var seed in Enumerable.Range(0, 50))
            Assert.Equal(new Random(seed).NextFloat() is > .2f and <= .5f ? "hat" : "ribbon", gifts.GetRandom(seed));
    }

    [Fact]
    public void Selector_repeats_no_item_until_all_were_picked()
    {
        string[] all = ["a", "b", "c", "d", "e"];
        var selector = new RandomSelector<string>(all, new Random(5));
        var first = selector.Select(3);
        Assert.Equal(2, selector.Remaining);
        Assert.Equal(all, first.Concat(selector.Select(2)).Order());
        Assert.Equal(all, selector.SelectWrap(5).Order());
    }

    [Fact]
    public void Weighted_selector_follows_the_weights_and_repeats_only_if_it_must()
    {
        var prizes = new WeightedRandomSelector<int>([0, 1, 3], weight => weight);
        var picked = prizes.Select(4000, try_avoid_dupes: false, new Random(2));
        Assert.DoesNotContain(0, picked);
        Assert.InRange(picked.Count(weight => weight == 3), 2850, 3150);

        picked = prizes.Select(6, rand: new Random(2));
        Assert.Equal([0, 1, 3], picked[..3].Order());
        Assert.Equal([0, 1, 3], picked[3..].Order());

        // Once the likely item is gone, the other two have the same chance.
        var likely = new WeightedRandomSelector<string>(["likely", "b", "c"], static item => item == "likely" ? 98 : 1);
        var random = new Random(2);
        Assert.InRange(Enumerable.Range(0, 400).Count(_ => likely.Select(3, rand: random)[1] == "b"), 160, 240);
    }

    [Fact]
    public void Range_includes_its_upper_end_only_if_asked_to()
    {
        var random = new Random(1);
        var dice = new RangedInt(1, 3);
        Assert.Equal([1, 2], Enumerable.Range(0, 50).Select(_ => dice.GetRandomValue(random)).Distinct().Order());
        Assert.Equal(
            [1, 2, 3],
            Enumerable.Range(0, 50).Select(_ => dice.GetRandomValueInclusive(random)).Distinct().Order()
        );
        Assert.Equal(3, new RangedInt(3, 3).GetRandomValue(random));
        Assert.Equal("[Class: RangedFloat, Min: 0.5, Max: 1]", new RangedFloat(.5f, 1).ToString());
    }
}
