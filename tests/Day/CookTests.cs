namespace Kettlorum.Tests.Day;

public class CookTests : Diner
{
    [Fact]
    public void Cook_starts_walking_in_the_frame_of_the_click_and_faces_the_target()
    {
        Open();
        var start = Cook.Move.CellPosition;
        TapFloor((int)start.X + 3, (int)start.Y);
        Assert.True(Cook.face.Ani_Front!.Flag("isWalk"));
        Assert.Equal(new(1, 0), Cook.face.direction);
        Assert.Equal("jog", Cook.face.Ani_Front.State().Name);
        Play(.2f);
        Assert.Contains(Sound.Playing, static source => source.Clip!.Id.StartsWith("step-", StringComparison.Ordinal));

        Play(1);
        Assert.Equal(start + new Vector2(3, 0), Cook.Move.CellPosition);
        Assert.Equal("stop", Cook.face.Ani_Front.State().Name);
    }

    [Fact]
    public void Floor_click_is_ignored_if_something_else_took_it_or_the_cafe_is_closed()
    {
        Open();
        PlayerManager.ConsumeTap();
        TapFloor(11, 4);
        Assert.False(Cook.Move.IsQueued);
        var window = SceneObject.Build("window", static root => root.Add<Touchable>());
        window.Size = View.Size;
        Frame();
        TapFloor(11, 4);
        Assert.False(Cook.Move.IsQueued);
        window.Destroy();
        Day.GameStop("timeout");
        TapFloor(11, 4);
        Assert.False(Cook.Move.IsQueued);
        Day.GameRun();
        TapFloor(11, 4);
        Assert.True(Cook.Move.IsQueued);
    }

    [Fact]
    public void Click_of_a_bot_does_not_swallow_the_players_click_in_the_same_frame()
    {
        Open();
        PlayerManager.instance.TapForAnother(Machine("spot-oven"), parameters: null);
        TapFloor(11, 4);
        Assert.Equal(new(11, 4), Cook.Move.CellPositionPredicted);
    }

    /// <summary>An object that keeps the cook busy for a given time.</summary>
    sealed class Gadget(float delay) : ObjectPoke
    {
        public override void Poke(Player player, ObjectMove.ActionDTO action) => player.CompleteAction(delay);
    }

    [Theory]
    [InlineData(0, true, true)]
    [InlineData(-3, false, true)]
    [InlineData(2, false, false)]
    public void Used_object_decides_how_long_the_cook_stays(float delay, bool atOnce, bool afterUsualPause)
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

    /// <summary>An object that the cook uses in passing, without stopping.</summary>
    sealed class Bell : ObjectPoke
    {
        public override bool EvalPoke(Player player, ObjectMove.ActionDTO action) => false;
    }

    [Fact]
    public void Object_used_in_passing_causes_no_work_animation_later()
    {
        Open();
        var position = Cook.Move.CellPosition;
        Cook.Move.ClickACell(
            position + new Vector2(2, 0),
            default,
            SceneObject.Build<Bell>("bell", root => root.Add(new Bell()))
        );
        Cook.Move.ClickACell(position, default, null);
        for (var frames = 0; frames < 90; frames++)
        {
            Frame();
            Assert.NotEqual("work", Cook.face.Ani_Front!.State().Name);
        }
        Assert.False(Cook.Move.IsQueued);
    }

    [Fact]
    public void Work_animation_depends_on_how_many_dishes_the_cook_holds()
    {
        Open();
        var gadget = SceneObject.Build<Gadget>("gadget", root => root.Add(new Gadget(1)));
        string[] animations = ["work", "work-one", "work-two"];
        foreach (var animation in animations)
        {
            Cook.Move.ClickACell(Cook.Move.CellPosition, new(1, 0), gadget);
            Play(.5f);
            Assert.Equal(animation, Cook.face.Ani_Front!.State().Name);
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
    public void Walking_animation_gets_faster_with_the_cook(float speed, float walkSpeed, float sprint)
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
    public void Cook_shows_one_body_for_each_direction(int x, int y, float front, float back)
    {
        Open();
        Cook.face.Stop(new(x, y));
        Cook.face.Stop(default); // Not a direction, so the cook keeps facing the same way.
        Assert.Equal((front, back), (Cook.face.Ani_Front!.Object.Scale.X, Cook.face.Ani_Back!.Object.Scale.X));
    }

    [Fact]
    public void Idle_cook_gets_bored_but_not_while_holding_something()
    {
        Open();
        Cook.face.Stop(new(0, 1));
        Play(5.8f);
        Assert.True(Cook.face.Ani_Front!.IsIn("stop"));
        Play(.4f);
        Assert.False(Cook.face.Ani_Front.IsIn("stop"));
        // The cook turns to the front, where the player can see the animation.
        Assert.Equal(new(1, 0), Cook.face.direction);
        Play(3);
        Assert.True(Cook.face.Ani_Front.IsIn("stop"));
        Give("Coffee_Usa");
        Assert.False(MissionTrackerInGame.used_2_hands); // A mission asks for a day with only one hand.
        Play(7);
        Assert.True(Cook.face.Ani_Front.IsIn("carry-one"));
    }

    [Fact]
    public void Cook_is_ready_again_when_a_lost_day_continues()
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
    public void Cook_faces_the_player_for_poses_and_greetings(string prop, int value, string animation)
    {
        Open();
        Cook.face.Stop(new(0, 1));
        Cook.face.SetProp(prop, value);
        Play(.1f);
        Assert.Equal((animation, new Vector2(1, 0)), (Cook.face.Ani_Front!.State().Name, Cook.face.direction));
    }
}
