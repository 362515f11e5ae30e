namespace Kettlorum.Tests;

/// <summary>A day in the diner after the wheel has stopped on a prank.</summary>
public class PrankTests : IDisposable
{
    readonly TestGame game = new(SavedInDiner(12));

    void Open(params string[] pranks)
    {
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        foreach (var prank in pranks) ModifiersManager.instance.ActivateModifier(prank);
        game.ChooseDay(StageId.Usa, 12);
        game.BeginDay();
    }

    static Player Cook => PlayerManager.instance.Player1!;

    static int Left(string id) => ModifiersManager.instance.GetActiveModifier(id, out var one) ? one.RemainingStock : 0;

    [Fact]
    public void Pranks_reach_the_day_which_uses_up_one_of_each()
    {
        Open("TINY_PLAYER", "DISTRACT_RAYO", "ONE_HAND", "MINI");
        game.Play(2);
        Assert.InRange(Cook.Object.Scale.Y, .55f, .65f);
        Assert.True(Cook.Carry.SingleCarry);
        var storm = Scenes.Find<StormPrank>()!;
        Assert.InRange(Vector2.Distance(storm.Object.Position, Cook.Object.Position + storm.offset), 0, 5);
        Assert.Equal((2, 2, 1, 1), (Left("TINY_PLAYER"), Left("DISTRACT_RAYO"), Left("ONE_HAND"), Left("MINI")));
    }

    [Fact]
    public void Balloons_pop_once_and_send_the_cook_nowhere()
    {
        Open("BALLOONS");
        BalloonPrank[] balloons = [.. Scenes.FindAll<BalloonPrank>().Where(static one => one.IsAwake)];
        Assert.True(balloons.Length >= 6, $"There are only {balloons.Length} balloons.");
        game.Play(14);
        var balloon = balloons.MaxBy(static one => one.Object.WorldPosition.Y)!;
        game.PlayUntil(() => balloon.Object.WorldPosition.Y > -200, what: "risen");
        game.Tap(balloon.Object.WorldPosition + new Vector2(0, 30));
        Assert.Contains(Sound.Playing, static heard => heard.Clip!.Id.StartsWith("af22-balloon", StringComparison.Ordinal));
        Assert.False(Cook.Move.IsQueued);
        game.Play(1);
        Assert.True(!balloon.Object.Active || balloon.Object.WorldPosition.Y < -320, "It is still there."); // Or rises again from below.
    }

    [Fact]
    public void The_cake_stays_until_nine_tenths_are_wiped_off()
    {
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        game.Play(2);
        PopupManager.instance.ShowPopup(static root => root.Add(new PopupScratchPrank()));
        game.Play(1.5f);
        var cream = Scenes.Find<Scratch>()!;
        for (var y = 320; cream.Share < .89f; y -= 20)
            for (var x = -560; x < 560 && cream.Share < .89f; x += 40) cream.Wipe(new(x, y));
        game.Play(2);
        Assert.False(cream.IsGone);
        for (var y = -320; y < 320; y += 20)
            for (var x = -560; x < 560; x += 40) cream.Wipe(new(x, y));
        game.Play(2);
        Assert.True(cream.IsGone);
    }

    [Fact]
    public void The_bomb_leaves_three_other_SUPER_prizes()
    {
        game.PlayUntil(static () => IsIn("StageMap"), what: "on the map of cafes");
        var (wheel, isOver) = (TokenEventManager.instance.GetTokenEvent(), false);
        var seed = wheel.super_seed;
        PopupManager.instance.ShowPopup(root => root.Add(new PopupBombPrank { OnCloseEvent = () => isOver = true }));
        game.PlayUntil(() => isOver, what: "over");
        Assert.NotEqual(seed, wheel.super_seed);
    }

    public void Dispose()
    {
        game.Dispose();
        Assert.Empty(game.Errors);
    }
}
