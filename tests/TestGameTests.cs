namespace Kettlorum.Tests;

/// <summary>The tests' own hand must not reach through what lies on top.</summary>
public class TestGameTests
{
    [Fact]
    public void A_tap_reaches_what_is_seen_and_names_what_covers_the_rest()
    {
        var told = "";
        using var game = new TestGame(begin: () =>
            SceneObject.Build(
                "table",
                table =>
                {
                    Put(table, "plate", () => told += "plate ");
                    Put(table, "cloth", () => told += "cloth ");
                    table.Child("card").Add(new Label { Text = "Today: soup" });
                }
            )
        );
        game.Frame();

        Assert.True(game.Sees("soup"));
        game.Tap("table/cloth");
        Assert.Equal("cloth ", told);
        Assert.False(game.CanTap("plate"));
        Assert.Contains("cloth", Assert.Throws<InvalidOperationException>(() => game.Tap("plate")).Message);

        static void Put(SceneObject table, string name, Action clicked)
        {
            var thing = table.Child(name);
            thing.Size = new(100, 100);
            thing.Add<Touchable>().Clicked += clicked;
        }
    }
}
