using static Kettlorum.Tests.DinerDay;

namespace Kettlorum.Tests.Day;

public class ShineTests
{
    [Fact]
    public void Cook_shines_through_what_covers_him_and_only_there()
    {
        using var game = Open(3);
        var cook = PlayerManager.instance.player1!.Object;
        var desk = Scenes.FindAll<SlotDesk>().First().Object;
        Assert.True(Shines(desk.Position + new Vector2(0, 30)));
        Assert.False(Shines(new(0, -260))); // Nothing covers the cook there.

        bool Shines(Vector2 place)
        {
            cook.Position = place;
            game.Play(.1f);
            return Scenes
                    .FindAll<FadeGroup>()
                    .Single(static group => group.Object.Name == "cook shines through")
                    .Opacity > 0;
        }
    }
}
