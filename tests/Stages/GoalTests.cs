namespace Kettlorum.Tests.Stages;

public class GoalTests : Evening
{
    static float Gems => BalanceManager.instance.GetCurrency(CurrencyId.Gems);

    /// <summary>A goal that was reached on an earlier attempt is ticked, and pays nothing more.</summary>
    [Theory]
    [InlineData(0, 5)]
    [InlineData(1, 0)]
    public void Goal_of_a_day_pays_only_when_it_is_reached_for_the_first_time(int reached, int pays)
    {
        Begin();
        var goal = SceneObject
            .Build("brief", root => root.Box().Goals([new(CurrencyId.Gems, 5, 300)], reached))
            .GetInChildren<BriefTargetItem>()!;
        var before = Gems;
        goal.Emit();
        Assert.Equal(0, Gems - before);
        Assert.Equal((reached == 0, reached == 0), (goal.Unlock(), goal.Is_Just_UnLock));
        Assert.False(goal.Unlock());
        goal.Emit();
        Assert.Equal(pays, Gems - before);
    }
}
