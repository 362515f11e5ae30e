namespace Kettlorum.Tests.Machines;

public class RepairTests : Diner
{
    /// <summary>A machine may break from the third day on.</summary>
    void OpenOnDay(int day, StageId cafe = StageId.Usa) =>
        Open(change: () => LevelManager.instance.GetStage()!.Day = day, cafe: cafe);

    [Theory]
    [InlineData(StageId.Usa, "spot_maccaffe_usa", 12)]
    [InlineData(StageId.XMAS23, "spot-milk", 6)] // Clockwork breaks twice as often.
    public void Once_in_so_many_runs_a_machine_breaks_and_never_in_the_first_two(StageId cafe, string name, int round)
    {
        OpenOnDay(3, cafe);
        var coffee = Machine(name);
        coffee.Object.Need<Stats>().SetModStatAdd(StatId.ProductionCDR, 1);
        var broke = new List<int>();
        for (var run = 1; run <= 24; run++)
        {
            MakeAndTake(coffee);
            if (!coffee.IsBroken)
                continue;
            broke.Add(run);
            coffee.OnPokeClicked();
            Play(1.4f);
        }
        Assert.Equal(24 / round, broke.Count);
        Assert.All(broke, run => Assert.True((run - 1) % round >= 2));
    }

    [Theory]
    [InlineData(StageId.Usa)]
    [InlineData(StageId.Korea)] // Two rows, one close behind the other.
    public void What_is_said_of_a_broken_machine_lies_on_no_other(StageId cafe)
    {
        OpenOnDay(DinerDay.QuietIn(cafe), cafe);
        SceneObject.Build("lessons", LevelLessons.Build);
        Frame();
        var machines = Scenes.FindAll<Machine>().ToList();
        foreach (var machine in machines)
        {
            TutorialManager.instance.ShowHelp(
                "help_machine_broken",
                machine.Object.Position + machine.GetCenter(),
                check_save: false
            );
            Frame();
            var (low, high) = TutorialManager.instance.tuto_cont.Children[^1].Find("cloud")!.Bounds;
            var hidden = machines.FindAll(other => Vector2.Clamp(MiddleOf(other), low, high) == MiddleOf(other));
            Assert.True(hidden.Count == 0, $"{machine} hides {string.Join(", ", hidden)}.");
        }

        static Vector2 MiddleOf(Machine machine) => machine.Object.WorldPosition + machine.GetCenter();
    }

    [Fact]
    public void Nothing_breaks_on_the_first_days()
    {
        OpenOnDay(2);
        var coffee = Machine("spot_maccaffe_usa");
        coffee.Object.Need<Stats>().SetModStatAdd(StatId.ProductionCDR, 1);
        for (var run = 0; run < 24; run++)
        {
            MakeAndTake(coffee);
            Assert.False(coffee.IsBroken);
        }
    }

    void MakeAndTake(Machine machine)
    {
        Use(machine);
        Play(.05f);
        Use(machine);
        Hands.UngrabAll();
        Play(.05f);
    }

    [Fact]
    public void A_tap_repairs_and_the_cook_stays_where_he_is()
    {
        OpenOnDay(3);
        var coffee = Machine("spot_maccaffe_usa");
        coffee.Broke(sfx: true);
        Use(coffee);
        Assert.Equal("normal", coffee.State);
        coffee.OnPokeClicked();
        Play(.5f);
        coffee.OnPokeClicked(); // Already at it.
        Play(.35f);
        Assert.False(coffee.IsBroken);
        coffee.OnPokeClicked(); // A tap too many is not meant for the cook.
        Assert.False(Cook.Move.IsQueued);
        Play(.5f);
        coffee.OnPokeClicked();
        Assert.True(Cook.Move.IsQueued);
    }

    [Fact]
    public void What_a_broken_machine_still_holds_can_be_taken()
    {
        OpenOnDay(3);
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Finish(coffee);
        coffee.Broke(sfx: false);
        coffee.OnPokeClicked();
        Play(2);
        Assert.Equal("Coffee None", Held());
        Assert.True(coffee.IsBroken);
    }
}
