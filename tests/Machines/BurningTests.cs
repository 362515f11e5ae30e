namespace Kettlorum.Tests.Machines;

/// <summary>A day on which dishes burn if nobody takes them.</summary>
public class BurningTests : Diner
{
    const float BurnSeconds = 12.5f;

    void OpenHot(int level = 1) => Open(level, static () => Human.active_modifiers = ["BURNED_DISHES"]);

    static int Flames => Scenes.FindAll<MachineBurnedTip>().Count(static sign => sign.Object.ActiveInTree);

    [Fact]
    public void Dish_that_waits_too_long_burns_and_the_next_one_is_good_again()
    {
        OpenHot(level: 3);
        var iron = Machine("spot-waffle");
        Use(iron);
        Finish(iron);
        Assert.True(iron.Timer.is_show && iron.Timer.fire_particle.Active); // The timer starts again, in flames.
        Use(iron);
        Play(BurnSeconds - 1);
        Assert.Equal("Waffle None", Held());
        Play(1.2f);
        Assert.Equal((1, false), (Flames, iron.Timer.is_show));
        Assert.True(Sound.IsPlaying("dish-burnt"));
        Assert.Contains(iron.Object.All<Sprite>(), static sprite => sprite.Look is { State: "ready", Burnt: true });
        Use(iron);
        Assert.Equal("Waffle Burned_Waffle", Held());
        Hands.UngrabAll();
        Use(iron);
        Assert.Equal(("Burned_Waffle None", 0), (Held(), iron.GetRemainingStock()));
        Play(.1f);
        Assert.Equal(0, Flames);

        Hands.UngrabAll();
        Use(iron);
        Finish(iron);
        Use(iron);
        Assert.Equal("Waffle None", Held());
        Play(BurnSeconds + .1f);
        Assert.Equal(1, Flames);
    }

    [Fact]
    public void Nothing_can_be_added_to_a_burnt_dish_and_a_rack_never_burns()
    {
        OpenHot();
        Recipes("MacStove_Usa")
            .Add(
                new()
                {
                    string_input = "Coffee_Usa",
                    string_output = "FriedEggs_Usa",
                    is_grab_and_serve = true,
                }
            );
        var stove = Machine("spot-stove");
        var eggs = Machine("spot-eggs");
        Use(stove);
        Finish(stove);
        Play(BurnSeconds + .1f);
        Give("Coffee_Usa");
        Assert.Null(stove.MatchGrabAndServe(Cook));
        Hands.UngrabAll();
        Use(eggs);
        Assert.Equal("RawEggs None", Held());
    }

    [Theory]
    [InlineData(5, MachineStates.Production, 0)] // A dish that is still good is cooked again from the start.
    [InlineData(13, MachineStates.Normal, 0)] // A burnt dish is thrown away.
    public void Extra_time_cooks_waiting_dishes_again_and_throws_burnt_ones_away(float waited, string state, int left)
    {
        OpenHot();
        var oven = Machine("spot-oven");
        Use(oven);
        Finish(oven);
        Play(waited);
        TrackerEventManager.ExcecuteEvent(TrackerEventManager.EXTRA_TIME_ID, TrackerEventManager.UNLOCK_STATE);
        Play(.2f);
        Assert.Equal((state, left), (oven.State, oven.GetRemainingStock()));
        if (state == MachineStates.Normal)
            Use(oven);
        Finish(oven);
        Use(oven);
        Assert.Equal("Muffin None", Held());
    }
}
