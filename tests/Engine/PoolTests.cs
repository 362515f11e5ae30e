namespace Kettlorum.Tests.Engine;

public class PoolTests : Stage
{
    static readonly List<string> log = [];

    class Bubble : Component
    {
        protected override void Created() => log.Add("created");

        protected override void Enabled()
        {
            log.Add($"enabled at {Object.WorldPosition.X}");
            After(1, () => Pool.Return(Object));
        }

        protected override void Disabled() => log.Add("disabled");
    }

    static Pool bubbles => Pool.Of("bubble", root => root.Add<Bubble>());

    public PoolTests() => log.Clear();

    [Fact]
    public void Returned_object_is_reused_in_its_new_place()
    {
        var tray = new SceneObject("tray", null) { Position = new(100, 0) };
        var first = bubbles.Rent(tray, new(5, 0));
        Frame();
        first.Scale = new(0);
        first.MoveXTo(500, 2);
        Play(.5f);
        Pool.Return(first);
        Pool.Return(first);
        tray.Destroy();

        var second = bubbles.Rent(at: new(7, 0));
        Assert.Same(first, second);
        Assert.NotSame(second, bubbles.Rent());
        Assert.Equal(["created", "enabled at 105", "disabled", "enabled at 7", "created", "enabled at 0"], log);
        Play(.8f); // The delayed call from the first use would have returned the object by now.
        Assert.True(second.ActiveInTree);
        Assert.Equal((7, 1), (second.X, second.Scale.X));
        Play(.3f);
        Assert.False(second.Active);
    }

    [Fact]
    public void Object_destroyed_with_its_scene_is_not_reused_and_a_foreign_one_is_destroyed()
    {
        Scenes.Define("street", _ => { });
        var returned = bubbles.Rent();
        Pool.Return(returned);
        Scenes.Load("street");
        Pool.Return(returned);
        Assert.NotSame(returned, bubbles.Rent());

        var stranger = new SceneObject("stranger", null);
        Pool.Return(stranger);
        Assert.True(stranger.IsDestroyed);
    }

    [Fact]
    public void Prepared_objects_are_not_created_until_they_are_taken()
    {
        bubbles.Prepare(2);
        Frame();
        Assert.Empty(log);
        var prepared = Scenes.Current.Roots.ToList();
        Assert.Contains(bubbles.Rent(), prepared);
        Assert.Equal(["created", "enabled at 0"], log);
        Pool.ClearAll();
        Frame();
        Assert.Single(Scenes.Current.Roots);
    }
}
