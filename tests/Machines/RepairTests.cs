/*
 * Checks when machines break, how they are repaired and which hints appear meanwhile. OpenOnDay
 * sets the day while the cafe is being opened, because the day decides whether breakdowns are
 * possible. Some cases count real breakdowns over many quick runs with MakeAndTake, while the
 * others call Broke to get one at once.
 */
namespace Kettlorum.Tests.Machines;

public class RepairTests : Diner
{
    /// <summary>Opens a given day of a cafe. From the third day on, machines can break.</summary>
    void OpenOnDay(int day, StageId cafe = StageId.Usa) =>
        Open(change: () => LevelManager.instance.GetStage()!.Day = day, cafe: cafe);

    [Theory]
    [InlineData(StageId.Usa, "spot_maccaffe_usa", 12)]
    [InlineData(StageId.XMAS23, "spot-milk", 6)] // Clockwork machines break twice as often.
    public void Machine_breaks_once_in_a_fixed_number_of_runs_and_never_in_the_first_two(
        StageId cafe,
        string name,
        int interval
    )
    {
        OpenOnDay(3, cafe);
        var machine = Machine(name);
        // Removes the production time, so that each run of MakeAndTake is finished within its
        // short pause.
        machine.Object.GetRequired<Stats>().SetModStatAdd(StatId.ProductionCDR, 1);
        var breakdowns = new List<int>();
        for (var run = 1; run <= 24; run++)
        {
            MakeAndTake(machine);
            if (!machine.IsBroken)
                continue;
            breakdowns.Add(run);
            // Repairs the machine and waits until it can be used again, so that the next run
            // counts as well.
            machine.OnPokeClicked();
            Play(1.4f);
        }
        Assert.Equal(24 / interval, breakdowns.Count);
        // Run 1 gives 0 and run 2 gives 1, so neither may break, while run 3 gives 2 and may. The
        // same holds in each later interval: with 12, runs 13 and 14 are spared too.
        Assert.All(breakdowns, run => Assert.True((run - 1) % interval >= 2));
    }

    [Theory]
    [InlineData(StageId.Usa)]
    [InlineData(StageId.Korea)] // This cafe has two rows of machines, one close behind the other.
    public void Hint_about_a_broken_machine_covers_no_other_machine(StageId cafe)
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
            // Clamping leaves a point unchanged only if it is inside the box, so this finds the
            // machines whose middle is under the cloud. The machine that the hint is about is
            // checked as well.
            var hidden = machines.FindAll(other => Vector2.Clamp(MiddleOf(other), low, high) == MiddleOf(other));
            Assert.True(hidden.Count == 0, $"{machine} hides {string.Join(", ", hidden)}.");
        }

        static Vector2 MiddleOf(Machine machine) => machine.Object.WorldPosition + machine.GetCenter();
    }

    [Fact]
    public void No_machine_breaks_on_the_first_days()
    {
        OpenOnDay(2);
        var coffee = Machine("spot_maccaffe_usa");
        coffee.Object.GetRequired<Stats>().SetModStatAdd(StatId.ProductionCDR, 1);
        // On the third day, the same 24 runs would bring two breakdowns.
        for (var run = 0; run < 24; run++)
        {
            MakeAndTake(coffee);
            Assert.False(coffee.IsBroken);
        }
    }

    /// <summary>
    /// Makes one dish and throws it away, so that the next run starts with empty hands. The caller
    /// must have removed the production time first.
    /// </summary>
    void MakeAndTake(Machine machine)
    {
        Use(machine);
        Play(.05f);
        Use(machine);
        Hands.UngrabAll();
        Play(.05f);
    }

    [Fact]
    public void Clicking_a_broken_machine_repairs_it_without_moving_the_cook()
    {
        OpenOnDay(3);
        var coffee = Machine("spot_maccaffe_usa");
        coffee.Broke(sfx: true);
        Use(coffee);
        Play(.1f);
        Assert.Equal(MachineStates.Normal, coffee.State);
        coffee.OnPokeClicked();
        Play(.5f);
        coffee.OnPokeClicked(); // The repair is already in progress.
        Play(.35f);
        // The repair takes more than half a second, so .35 seconds would not be enough if the
        // second click had started it anew.
        Assert.False(coffee.IsBroken);
        coffee.OnPokeClicked(); // One click too many must not send the cook to the machine.
        Assert.False(Cook.Move.IsQueued);
        // The machine ignores clicks only for a moment after its repair. Half a second later, a
        // click sends the cook again.
        Play(.5f);
        coffee.OnPokeClicked();
        Assert.True(Cook.Move.IsQueued);
    }

    [Fact]
    public void Machine_that_works_by_itself_goes_on_after_its_repair()
    {
        OpenOnDay(3, StageId.CHINA);
        var steamer = Machine("spot-steam");
        Finish(steamer);
        steamer.Broke(sfx: false);
        // A broken machine still gives out its dishes. Once empty, it must stay idle until it is
        // repaired.
        while (steamer.GetRemainingStock() > 0)
            Use(steamer);
        Play(1);
        Assert.Equal(MachineStates.Normal, steamer.State);
        steamer.OnPokeClicked();
        Play(1);
        // Nobody has used the steamer since the click that repaired it, so it started this run by
        // itself.
        Assert.Equal(MachineStates.Production, steamer.State);
    }

    [Fact]
    public void Hints_disappear_when_the_player_has_followed_them()
    {
        OpenOnDay(3);
        // The lessons must be there before the three events that call for hints.
        SceneObject.Build("lessons", LevelLessons.Build);
        var coffee = Machine("spot_maccaffe_usa");
        var oven = Machine("spot-oven");
        var router = WorldIso.instance.GetObject("spot-router")!.GetRequired<WifiRouter>();
        coffee.Broke(sfx: false);
        router.Fail();
        oven.ShowSingleHelp("Muffin_Usa");
        Assert.Equal(3, CountHints());
        coffee.OnPokeClicked();
        router.Fix();
        Use(oven);
        Play(1);
        Assert.Equal(0, CountHints());

        static int CountHints() => TutorialManager.instance.tuto_cont.Children.Count(static hint => hint.Active);
    }

    [Fact]
    public void Dish_in_a_broken_machine_can_still_be_taken()
    {
        OpenOnDay(3);
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Finish(coffee);
        coffee.Broke(sfx: false);
        // Taking the dish comes before the repair: this click fetches the coffee and leaves the
        // machine broken.
        coffee.OnPokeClicked();
        Play(2);
        Assert.Equal("Coffee None", Held());
        Assert.True(coffee.IsBroken);
    }
}
