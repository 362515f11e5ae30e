namespace Kettlorum.Tests.Core;

public class LookupTests : Stage
{
    readonly SceneObject shelf;

    public LookupTests() => shelf = new("shelf", null);

    static Picture Picture(string name) => Pictures.FromPainting(name, Vector2.One, default, static _ => { });

    SpriteDict Dict(params SpriteDict.SpriteDictDTO[] entries) => shelf.Add(new SpriteDict { sprites = [.. entries] });

    [Fact]
    public void Sprite_missing_from_a_list_is_found_in_its_extensions()
    {
        var far = Dict(new("tea", Picture("far"), new(3, 3)), new("cake", Picture("cake")));
        var near = Dict(new SpriteDict.SpriteDictDTO("tea", Picture("near")));
        var own = Dict(new SpriteDict.SpriteDictDTO("milk", Picture("milk")));
        near.extensions.Add(far);
        own.extensions.AddRange([near, far]);

        Assert.Equal(
            ("milk", "near", "cake"),
            (own.GetSprite("milk")?.Name, own.GetSprite("tea")?.Name, own.GetSprite("cake")?.Name)
        );
        Assert.Null(own.GetSprite("rum"));
        Assert.False(own.Contains("tea"));
        Assert.Equal(new(3, 3), own.GetOffset("tea"));
        Assert.Equal(default, near.GetOffset("tea"));
    }

    [Theory]
    [InlineData(-5, "small")]
    [InlineData(1, "big")]
    [InlineData(99, "big")]
    public void Level_without_a_picture_uses_the_nearest_one(int level, string expected)
    {
        var levels = shelf.Add(new SpriteDictLevels { sprites = [new("oven", [Picture("small"), Picture("big")])] });
        Assert.Equal(expected, levels.GetSprite("oven", level)?.Name);
    }

    [Fact]
    public void Component_is_found_in_parents_up_to_the_given_distance()
    {
        var cup = shelf.AddChild("tray").AddChild("cup");
        var dict = Dict();
        Assert.Equal("shelf>tray>cup", GenericUtils.FullObjectPath(cup));
        Assert.Same(dict, GenericUtils.GetComponentInParent<SpriteDict>(cup, 2));
        Assert.Null(GenericUtils.GetComponentInParent<SpriteDict>(cup, 1));
        shelf.Active = false;
        Assert.Empty(GenericUtils.GetComponentsInParent<SpriteDict>(cup, 2));
        Assert.Single(GenericUtils.GetComponentsInParent<SpriteDict>(cup, 2, includeInactive: true));
    }

    [Fact]
    public void Routine_waits_until_an_easing_is_finished()
    {
        var seen = new List<float>();
        var dict = Dict();
        dict.StartRoutine(Rise());
        Play(.2f);
        Assert.Equal((0, 1), (seen[0], seen[^2]));
        Assert.Equal(2, seen[^1]);

        IEnumerator<object?> Rise()
        {
            yield return new SimpleEasing.WaitForEasing(seen.Add, .1f, SimpleEasing.QuadOut);
            seen.Add(2);
        }
    }
}
