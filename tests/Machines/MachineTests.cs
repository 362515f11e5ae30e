/*
 * Drives the machines of an opened cafe through their states and checks what the cook ends up
 * holding. A run goes from Normal through Production to Done, and taking the last portion leads
 * back to Normal. Most cases open the cafe, look up a machine, use it with chosen things in the
 * cook's hands, let time pass, and then compare the state, the stock and the hands. Open has to
 * come first, because the cook, his hands and the machines belong to the running cafe. Replay, at
 * the end, stands in for the recorded moves of a duel.
 */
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
        Assert.Equal(MachineStates.Production, coffee.State);
        // The cook is free again while the machine works, because this one doesn't need him. Only
        // the second click fetches the coffee.
        Assert.False(Cook.Move.IsQueued);
        Finish(coffee);
        Assert.Equal((MachineStates.Done, 1), (coffee.State, coffee.GetRemainingStock()));
        coffee.OnPokeClicked();
        Play(1);
        Assert.Equal("Coffee None", Held());
        Assert.Equal((MachineStates.Normal, 0), (coffee.State, coffee.GetRemainingStock()));
    }

    [Fact]
    public void Machine_uses_the_ingredient_picked_up_last_and_only_makes_what_is_on_the_menu()
    {
        Open();
        var oven = Machine("spot-oven");
        Assert.Equal("Muffin_Usa", oven.MatchProduction(Cook)?.Output);
        // The ribs are given last, so they win over the wings. Using the oven then spends the ribs
        // alone and leaves the wings in his hand.
        Give("RawWings_Usa", "RawRibs_Usa");
        Assert.Equal("GlazedRibs_Usa", oven.MatchProduction(Cook)?.Output);
        Use(oven);
        Assert.Equal("RawWings None", Held());
        // The cook still holds wings, but without fried wings on the menu the fryer falls back to
        // fries.
        Human.menu_for_kitchen.Remove("FriedWings_Usa");
        Assert.Equal("Fries_Usa", Machine("spot-fryer").MatchProduction(Cook)?.Output);
    }

    /// <summary>
    /// The limit for waiting lies between the two cases: with .8 seconds left the cook stays and
    /// takes the coffee, with 1.5 seconds left he goes and the coffee remains in the machine.
    /// </summary>
    [Theory]
    [InlineData(1.5f, false)]
    [InlineData(.8f, true)]
    public void Cook_who_comes_just_before_a_dish_is_ready_waits_for_it(float secondsLeft, bool waits)
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Frame();
        // Stops the clock when exactly secondsLeft remain of the run.
        Play(coffee.SecondsLeft - secondsLeft);
        Use(coffee);
        Frame();
        // If the cook leaves with empty hands, the timer grows to catch the player's eye.
        Assert.Equal(!waits, coffee.Timer.Object.Scale.X > 1.1f);
        Play(secondsLeft + .1f);
        Assert.Equal(waits ? "Coffee None" : "None None", Held());
        Play(1);
        // Using the machine while it's working must not start a second run.
        Assert.Equal(waits ? MachineStates.Normal : MachineStates.Done, coffee.State);
    }

    [Fact]
    public void Timer_of_a_machine_starts_anew_with_each_dish()
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Finish(coffee);
        Use(coffee);
        Play(.5f);
        Use(coffee);
        Play(.3f);
        Assert.Equal(MachineStates.Production, coffee.State);
        // Only .3 seconds into the second run, the fill must still be in its lower half. A fill
        // left over from the first coffee would show up here.
        Assert.InRange(coffee.Timer.img_fill.Fraction, 0, .5f);
    }

    [Fact]
    public void Machine_that_needs_the_cook_keeps_him_until_the_dish_is_ready_even_if_it_is_locked()
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        coffee.automatic_prod = false;
        coffee.OnPokeClicked();
        Play(2);
        // Locking the machine in the middle of the run must neither release the cook nor cost him
        // the coffee, which he gets without a second click.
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
        // The cream is ready, but with empty hands there is nothing to add it to, so using the
        // machine gives nothing.
        Use(cream);
        Assert.Equal("None None", Held());
        Give("Coffee_Usa");
        cream.ProductTipThis(Cook);
        Use(cream);
        Assert.Equal("CoffeeWithCream None", Held());
        // One portion went into the coffee, and the other two stay for later cups.
        Assert.Equal(2, cream.GetRemainingStock());
    }

    [Fact]
    public void Sign_above_a_machine_shows_what_the_cook_would_get_there()
    {
        Open();
        Give("RawEggs_Usa");
        Play(.1f);
        // Raw eggs are of use at one machine, so exactly one sign may be active in the whole cafe.
        // The same sign must vanish once the hands are empty.
        var sign = Assert.Single(Scenes.FindAll<MachineProductTip>(), static sign => sign.Object.Active);
        Assert.Equal(DLCManager.instance.GetProductIco("FriedEggs_Usa")!.ico_gift, sign.ico.Picture);
        Hands.UngrabAll();
        Play(.1f);
        Assert.False(sign.Object.Active);
    }

    [Fact]
    public void Hotcakes_get_eggs_only_if_eggs_are_ready()
    {
        Open();
        var stove = Machine("spot-stove");
        Use(stove);
        Finish(stove);
        Give("Hotcakes_Usa");
        // The first run began with empty hands, so what lies ready is not eggs and can't be added
        // to the hotcakes.
        Assert.Null(stove.MatchGrabAndServe(Cook));
        // Takes the finished dish off the stove to make room for the run with the raw eggs.
        Use(stove);
        Hands.UngrabAll();
        Give("RawEggs_Usa");
        Play(.1f);
        Use(stove);
        Finish(stove);
        Give("Hotcakes_Usa");
        Assert.Equal("HotcakesWithEggs_Usa", stove.MatchGrabAndServe(Cook)?.Output);
    }

    /// <summary>
    /// With one portion, the fried eggs leave the stove empty, so the raw eggs can go in and start
    /// a run. With two, a portion would remain and block them, so the cook keeps what he holds.
    /// </summary>
    [Theory]
    [InlineData(1, "FriedEggs", MachineStates.Production)]
    [InlineData(2, "RawEggs", MachineStates.Done)]
    public void Cook_with_one_hand_swaps_an_ingredient_only_for_the_last_finished_portion(
        int portions,
        string held,
        string state
    )
    {
        Open(change: () => Recipes("MacStove_Usa")[0].capacities = [portions]);
        var stove = Machine("spot-stove");
        Hands.SingleCarry = true;
        // Init runs after the flag is set. From then on, Held names one hand instead of two.
        Hands.Init(Human);
        Give("RawEggs_Usa");
        Use(stove);
        Finish(stove);
        Give("RawEggs_Usa");
        Use(stove);
        Play(.1f);
        Assert.Equal((held, state), (Held(), stove.State));
    }

    /// <summary>
    /// Otherwise, the cook could never get rid of the ingredients without a bin, and couldn't serve anybody until the
    /// end of the day.
    /// </summary>
    [Theory]
    [InlineData(true, 1, "RawEggs FriedEggs", MachineStates.Production, 0)]
    [InlineData(true, 2, "RawEggs FriedEggs", MachineStates.Done, 1)]
    [InlineData(false, 1, "RawEggs RawEggs", MachineStates.Done, 1)]
    public void Cook_with_two_ingredients_can_swap_one_for_a_dish_only_on_days_without_a_bin(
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
                Human.active_modifiers = [ModifierIds.Trashless];
        });
        var stove = Machine("spot-stove");
        Give("RawEggs_Usa");
        Use(stove);
        Finish(stove);
        // Both hands are full, so a dish can only be had in exchange for an ingredient. Without a
        // bin, this works even with two portions: one raw egg is given up, although the stove
        // still holds a portion and starts no new run.
        Give("RawEggs_Usa", "RawEggs_Usa");
        Use(stove);
        Play(.1f);
        Assert.Equal((held, state, left), (Held(), stove.State, stove.GetRemainingStock()));
    }

    [Fact]
    public void Machine_that_needs_no_time_any_more_is_finished_at_once()
    {
        Open();
        var coffee = Machine("spot_maccaffe_usa");
        Use(coffee);
        Play(.5f);
        // A value of 3 is more than the whole production time, so CDR is capped at 1. The run that
        // began half a second ago has no time left and ends in the next moment.
        coffee.Object.GetRequired<Stats>().SetModStatAdd(StatId.ProductionCDR, 3);
        Play(.05f);
        Assert.Equal((1f, MachineStates.Done), (coffee.CDR, coffee.State));
    }

    [Fact]
    public void Racks_start_full_show_what_is_left_and_are_refilled_by_the_cook()
    {
        Open();
        var eggs = Machine("spot-eggs");
        Assert.Equal((MachineStates.Done, 4), (eggs.State, eggs.GetRemainingStock()));
        for (var i = 0; i < 4; i++)
        {
            Use(eggs);
            // Empties the hands after each portion, or they would be full before the rack is
            // empty.
            Hands.UngrabAll();
            Play(.05f);
        }
        Assert.Equal(MachineStates.Normal, eggs.State);
        Assert.False(eggs.IsBroken);
        Use(eggs);
        Finish(eggs);
        Assert.Equal(4, eggs.GetRemainingStock());
    }

    /// <summary>
    /// The recorded state wins over the machine's own. A recorded Production goes on with the
    /// recorded 2 seconds, while a recorded Done hands out the coffee at once, even with .5 seconds
    /// on the record.
    /// </summary>
    [Theory]
    [InlineData(MachineStates.Production, 2f, MachineStates.Production, 2f)]
    [InlineData(MachineStates.Done, .5f, MachineStates.Done, 0f)]
    public void Replay_of_a_duel_sets_a_machine_to_its_recorded_state(
        string recorded,
        float left,
        string state,
        float stillLeft
    )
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
        if (state == MachineStates.Done)
            Assert.Equal("Coffee None", Held());
        else
            Assert.Equal(stillLeft, replay.SecondsLeft, .01f);
    }

    /// <summary>
    /// Answers each request with the same recorded move, whatever the object, and keeps the
    /// remaining time that the machine reports when it is used.
    /// </summary>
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
