namespace Kettlorum.Tests.Machines;

public class MachineTests : Diner
{
    [Fact]
    public void Coffee_is_made_waits_and_is_taken()
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        coffee.OnPokeClicked();
        Play(2);
        Assert.Equal("production", coffee.State);
        Assert.False(Cook.Move.IsQueued);
        Finish(coffee);
        Assert.Equal(("done", 1), (coffee.State, coffee.GetRemainingStock()));
        coffee.OnPokeClicked();
        Play(1);
        Assert.Equal("Coffee None", Held());
        Assert.Equal(("normal", 0), (coffee.State, coffee.GetRemainingStock()));
    }

    [Fact]
    public void What_was_taken_up_last_goes_in_first_and_only_what_is_on_the_menu()
    {
        Open();
        var oven = Machine("spot-oven");
        Assert.Equal("Muffin_Usa", oven.MatchProduction(Cook)?.Output);
        Give("RawWings_Usa", "RawRibs_Usa");
        Assert.Equal("GlazedRibs_Usa", oven.MatchProduction(Cook)?.Output);
        Use(oven);
        Assert.Equal("RawWings None", Held());
        Human.menu_for_kitchen.Remove("FriedWings_Usa");
        Assert.Equal("Fries_Usa", Machine("spot-fryer").MatchProduction(Cook)?.Output);
    }

    [Theory]
    [InlineData(1.5f, false)]
    [InlineData(.8f, true)]
    public void Who_comes_shortly_before_the_end_waits_and_is_served(float secondsLeft, bool waits)
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Frame();
        Play(coffee.SecondsLeft - secondsLeft);
        Use(coffee);
        Frame();
        // Who goes with empty hands is shown the clock.
        Assert.Equal(!waits, coffee.Timer.Object.Scale.X > 1.1f);
        Play(secondsLeft + .1f);
        Assert.Equal(waits ? "Coffee None" : "None None", Held());
        Play(1);
        // A poke on the way starts no second run.
        Assert.Equal(waits ? "normal" : "done", coffee.State);
    }

    [Fact]
    public void A_machine_that_needs_the_cook_keeps_him_until_it_is_done_also_when_it_is_locked()
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        coffee.automatic_prod = false;
        coffee.OnPokeClicked();
        Play(2);
        coffee.IsPokeable = false;
        Assert.True(Cook.Move.IsQueued);
        Finish(coffee);
        Assert.False(Cook.Move.IsQueued);
        Assert.Equal("Coffee None", Held());
    }

    [Fact]
    public void Cream_is_added_to_a_coffee_and_never_taken_alone()
    {
        Open();
        var cream = Machine("spot-cream");
        Use(cream);
        Finish(cream);
        Use(cream);
        Assert.Equal("None None", Held());
        Give("Coffee_Usa");
        cream.ProductTipThis(Cook);
        Use(cream);
        Assert.Equal("CoffeeWithCream None", Held());
        Assert.Equal(2, cream.GetRemainingStock());
    }

    [Fact]
    public void Hotcakes_take_eggs_only_where_eggs_are_ready()
    {
        Open();
        var stove = Machine("spot-stove");
        Use(stove);
        Finish(stove);
        Give("Hotcakes_Usa");
        Assert.Null(stove.MatchGrabAndServe(Cook));
        Use(stove);
        Hands.UngrabAll();
        Give("RawEggs_Usa");
        Play(.1f);
        Use(stove);
        Finish(stove);
        Give("Hotcakes_Usa");
        Assert.Equal("HotcakesWithEggs_Usa", stove.MatchGrabAndServe(Cook)?.Output);
    }

    [Theory]
    [InlineData(1, "FriedEggs", "production")]
    [InlineData(2, "RawEggs", "done")]
    public void With_one_hand_a_dish_is_exchanged_for_the_next_one_unless_more_are_ready(
        int portions,
        string held,
        string state
    )
    {
        Open(change: () => Recipes("MacStove_Usa")[0].capacities = [portions]);
        var stove = Machine("spot-stove");
        Hands.SingleCarry = true;
        Hands.Init(Human);
        Give("RawEggs_Usa");
        Use(stove);
        Finish(stove);
        Give("RawEggs_Usa");
        Use(stove);
        Play(.1f);
        Assert.Equal((held, state), (Held(), stove.State));
    }

    /// <summary>Else he could never let go of what he holds, and nobody would be served until the day is over.</summary>
    [Theory]
    [InlineData(true, 1, "RawEggs FriedEggs", "production", 0)]
    [InlineData(true, 2, "RawEggs FriedEggs", "done", 1)]
    [InlineData(false, 1, "RawEggs RawEggs", "done", 1)]
    public void Both_hands_full_of_raw_things_are_exchanged_for_a_dish_on_days_without_a_bin_only(
        bool isTrashless,
        int portions,
        string held,
        string state,
        int left
    )
    {
        Open(change: () =>
        {
            Recipes("MacStove_Usa")[0].capacities = [portions];
            if (isTrashless)
                Human.active_modifiers = [DayRules.Trashless];
        });
        var stove = Machine("spot-stove");
        Give("RawEggs_Usa");
        Use(stove);
        Finish(stove);
        Give("RawEggs_Usa", "RawEggs_Usa");
        Use(stove);
        Play(.1f);
        Assert.Equal((held, state, left), (Held(), stove.State, stove.GetRemainingStock()));
    }

    [Fact]
    public void A_machine_that_needs_no_time_any_more_is_done_at_once()
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Play(.5f);
        coffee.Object.Need<Stats>().SetModStatAdd(StatId.ProductionCDR, 3);
        Play(.05f);
        Assert.Equal((1f, "done"), (coffee.CDR, coffee.State));
    }

    [Fact]
    public void Racks_begin_full_show_what_is_left_and_are_refilled_by_whoever_comes()
    {
        Open();
        var eggs = Machine("spot-eggs");
        Assert.Equal(("done", 4), (eggs.State, eggs.GetRemainingStock()));
        for (var i = 0; i < 4; i++)
        {
            Use(eggs);
            Hands.UngrabAll();
            Play(.05f);
        }
        Assert.Equal("normal", eggs.State);
        Assert.False(eggs.IsBroken);
        Use(eggs);
        Finish(eggs);
        Assert.Equal(4, eggs.GetRemainingStock());
    }

    [Theory]
    [InlineData("production", 2f, "production", 2f)]
    [InlineData("done", .5f, "done", 0f)]
    public void A_recorded_match_finds_a_machine_as_it_was(string recorded, float left, string state, float stillLeft)
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Play(.5f);
        var replay = new Replay(new("spot_maccaffe_usa", [], recorded, false, left))
        {
            menu_for_kitchen = Human.menu_for_kitchen,
        };
        coffee.omni_player = replay;
        Use(coffee);
        Assert.Equal(state, coffee.State);
        if (state == "done")
            Assert.Equal("Coffee None", Held());
        else
            Assert.Equal(stillLeft, replay.SecondsLeft, .01f);
    }

    sealed class Replay(GameplayStorage.GameplayPoke next) : OmniPlayer
    {
        public float SecondsLeft { get; private set; }

        public override GameplayStorage.GameplayPoke? PeekNextRecordedPoke(string objectPoke) => next;

        public override void OnPoke(
            string objectPoke,
            ProductCarryManager playerCarry,
            string macState,
            bool macLock,
            float macProdDT
        ) => SecondsLeft = macProdDT;
    }
}
