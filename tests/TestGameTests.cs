namespace Kettlorum.Tests;

/// <summary>
/// <see cref="TestGame"/> must not click on anything that is covered, and must say why a test can't continue.
/// </summary>
public class TestGameTests
{
    [Fact]
    public void Tapping_a_covered_object_fails_and_names_what_covers_it()
    {
        var clicks = "";
        using var game = new TestGame(begin: () =>
            SceneObject.Build(
                "table",
                table =>
                {
                    Put(table, "plate", () => clicks += "plate ");
                    Put(table, "cloth", () => clicks += "cloth ");
                    table.AddChild("card").Add(new Label { Text = "Today: soup" });
                }
            )
        );
        game.Frame();

        Assert.True(game.Sees("soup"));
        game.Tap("table/cloth");
        Assert.Equal("cloth ", clicks);
        Assert.False(game.CanTap("plate"));
        Assert.Contains("cloth", Assert.Throws<InvalidOperationException>(() => game.Tap("plate")).Message);

        static void Put(SceneObject table, string name, Action clicked)
        {
            var child = table.AddChild(name);
            child.Size = new(100, 100);
            child.Add<Touchable>().Clicked += clicked;
        }
    }

    [Fact]
    public void Timeout_names_the_condition_and_the_visible_texts()
    {
        using var game = new TestGame(begin: static () =>
            SceneObject.Build("card", static card => card.Add(new Label { Text = "Today: soup" }))
        );
        var exception = Assert.Throws<InvalidOperationException>(() =>
            game.PlayUntil(() => game.Sees("cake"), atMost: 1)
        );
        Assert.Contains("game.Sees(\"cake\")", exception.Message);
        Assert.Contains("Today: soup", exception.Message);
    }
}
