namespace Kettlorum.Tests.Day;

public class CookTests : Diner
{
    [Fact]
    public void He_sets_out_in_the_frame_of_the_tap_and_faces_where_he_goes()
    {
        Open();
        var start = Cook.Move.CellPosition;
        TapFloor((int)start.X + 3, (int)start.Y);
        Assert.True(Cook.face.Ani_Front!.Flag("isWalk"));
        Assert.Equal(new(1, 0), Cook.face.direction);
        Assert.Equal("jog", Cook.face.Ani_Front.State().Name);
        Play(.2f);
        Assert.Contains(Sound.Playing, static heard => heard.Clip!.Id.StartsWith("step-", StringComparison.Ordinal));

        Play(1);
        Assert.Equal(start + new Vector2(3, 0), Cook.Move.CellPosition);
        Assert.Equal("stop", Cook.face.Ani_Front.State().Name);
    }

    [Fact]
    public void A_tap_on_something_or_on_a_closed_cafe_walks_nobody_over_the_floor()
    {
        Open();
        PlayerManager.TakeTap();
        TapFloor(11, 4);
        Assert.False(Cook.Move.IsQueued);
        Day.GameStop("timeout");
        TapFloor(11, 4);
        Assert.False(Cook.Move.IsQueued);
        Day.GameRun();
        TapFloor(11, 4);
        Assert.True(Cook.Move.IsQueued);
    }

    [Fact]
    public void What_a_bot_taps_in_the_same_frame_takes_no_tap_from_the_player()
    {
        Open();
        PlayerManager.instance.TapForAnother(Machine("spot-oven"), parameters: null);
        TapFloor(11, 4);
        Assert.Equal(new(11, 4), Cook.Move.CellPositionPredicted);
    }

    /// <summary>Lets the cook go after as long as a test says.</summary>
    sealed class Gadget(float delay) : ObjectPoke
    {
        public override void Poke(Player player, ObjectMove.ActionDTO action) => player.CompleteAction(delay);
    }

    [Theory]
    [InlineData(0, true, true)]
    [InlineData(-3, false, true)]
    [InlineData(2, false, false)]
    public void Whatever_he_uses_says_when_he_goes_on(float delay, bool atOnce, bool afterUsualPause)
    {
        Open();
        var gadget = SceneObject.Build<Gadget>("gadget", root => root.Add(new Gadget(delay)));
        Cook.Move.ClickACell(Cook.Move.CellPosition, new(0, 1), gadget);
        Play(.1f);
        Assert.Equal(atOnce, !Cook.Move.IsQueued);
        Play(.15f);
        Assert.Equal(afterUsualPause, !Cook.Move.IsQueued);
        Play(2);
        Assert.False(Cook.Move.IsQueued);
    }

    /// <summary>Is used in passing.</summary>
    sealed class Bell : ObjectPoke
    {
        public override bool EvalPoke(Player player, ObjectMove.ActionDTO action) => false;
    }

    [Fact]
    public void What_he_uses_in_passing_costs_him_no_gesture_later()
    {
        Open();
        var here = Cook.Move.CellPosition;
        Cook.Move.ClickACell(
            here + new Vector2(2, 0),
            default,
            SceneObject.Build<Bell>("bell", root => root.Add(new Bell()))
        );
        Cook.Move.ClickACell(here, default, null);
        for (var frames = 0; frames < 90; frames++)
        {
            Frame();
            Assert.NotEqual("work", Cook.face.Ani_Front!.State().Name);
        }
        Assert.False(Cook.Move.IsQueued);
    }

    [Fact]
    public void He_shows_what_he_does_with_free_hands_and_with_full_ones()
    {
        Open();
        var gadget = SceneObject.Build<Gadget>("gadget", root => root.Add(new Gadget(1)));
        string[] shown = ["work", "work-one", "work-two"];
        foreach (var motion in shown)
        {
            Cook.Move.ClickACell(Cook.Move.CellPosition, new(1, 0), gadget);
            Play(.5f);
            Assert.Equal(motion, Cook.face.Ani_Front!.State().Name);
            Play(2);
            if (!Hands.IsFull)
                Give("Coffee_Usa");
        }
        Assert.Equal("carry-two", Cook.face.Ani_Front!.State().Name);
    }

    [Theory]
    [InlineData(1, 1.7f, 0)]
    [InlineData(1.35f, 2.05f, 1)]
    [InlineData(3, 3, 1)]
    public void Faster_feet_for_a_faster_cook(float speed, float walkSpeed, float sprint)
    {
        Open();
        Cook.stats.SetBaseStat(StatId.MoveSpeed, speed);
        Cook.stats.SetModStatAdd(StatId.MoveSpeed, 0);
        Assert.Equal(speed, Cook.Move.Speed);
        Assert.Equal(
            (walkSpeed, sprint),
            (Cook.face.Ani_Back!.Number("walkSpeed"), Cook.face.Ani_Back.Number("sprint"))
        );
    }

    [Theory]
    [InlineData(1, 0, 1, 0)]
    [InlineData(-1, 0, 0, 1)]
    [InlineData(0, 1, 0, -1)]
    [InlineData(0, -1, -1, 0)]
    public void One_body_is_seen_for_each_way(int x, int y, float front, float back)
    {
        Open();
        Cook.face.Stop(new(x, y));
        Cook.face.Stop(default); // That is no way.
        Assert.Equal((front, back), (Cook.face.Ani_Front!.Object.Scale.X, Cook.face.Ani_Back!.Object.Scale.X));
    }

    [Fact]
    public void He_gets_bored_with_nothing_to_do_but_not_while_he_holds_something()
    {
        Open();
        Cook.face.Stop(new(0, 1));
        Play(5.8f);
        Assert.True(Cook.face.Ani_Front!.IsIn("stop"));
        Play(.4f);
        Assert.False(Cook.face.Ani_Front.IsIn("stop"));
        Assert.Equal(new(1, 0), Cook.face.direction); // Else nobody would see it.
        Play(3);
        Assert.True(Cook.face.Ani_Front.IsIn("stop"));
        Give("Coffee_Usa");
        Play(7);
        Assert.True(Cook.face.Ani_Front.IsIn("carry-one"));
    }

    [Fact]
    public void A_day_that_goes_on_finds_him_ready()
    {
        Open();
        Cook.face.SetProp("losePose", 1);
        Play(1);
        Cook.face.SetProp("losePose", -1);
        Play(.1f);
        Assert.True(Cook.face.Ani_Front!.IsIn("stop"));
    }

    [Theory]
    [InlineData("victoryPose", 3, "cheer-3")]
    [InlineData("losePose", 1, "lose-1")]
    [InlineData("LetsDoIt", 2, "hello")]
    [InlineData("LetsDoIt", 1, "lets-do-it")]
    public void What_is_meant_for_us_he_shows_us(string prop, int value, string shown)
    {
        Open();
        Cook.face.Stop(new(0, 1));
        Cook.face.SetProp(prop, value);
        Play(.1f);
        Assert.Equal((shown, new Vector2(1, 0)), (Cook.face.Ani_Front!.State().Name, Cook.face.direction));
    }
}
