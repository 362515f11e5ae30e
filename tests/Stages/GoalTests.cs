namespace Kettlorum.Tests;

public class GoalTests : Evening
{
    static float Gems => BalanceManager.instance.GetCurrency(CurrencyId.Gems);

    /// <summary>What an earlier day has paid is ticked; what this one has not reached stays locked.</summary>
    [Theory]
    [InlineData(true, false, 0, 5)]
    [InlineData(false, true, 0, 0)]
    public void A_goal_pays_once_when_it_is_reached(bool isLocked, bool isChecked, int before, int after)
    {
        Begin();
        var goal = SceneObject.Build("brief", static root => root.Box().Goal(3)).Below<BriefTargetItem>()!;
        goal.SetData(CurrencyId.Gems, 5, 300, isLocked, isChecked);
        var purse = Gems;
        goal.Emit();
        Assert.Equal(before, Gems - purse);
        Assert.Equal((isLocked, isLocked), (goal.Unlock(), goal.Is_Just_UnLock));
        Assert.False(goal.Unlock());
        goal.Emit();
        Assert.Equal(after, Gems - purse);
    }
}
