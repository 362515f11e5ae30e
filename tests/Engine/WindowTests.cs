namespace Kettlorum.Tests.Engine;

public class WindowTests : Stage
{
    [Fact]
    public void The_game_hears_once_when_it_is_put_away_and_taken_up_again()
    {
        var told = new List<bool>();
        Window.PutAway += _ => throw new InvalidOperationException("stumbled");
        Window.PutAway += told.Add;
        foreach (var away in new[] { false, true, true, false })
            Window.ReportPutAway(away);
        Assert.Equal([true, false], told);
        ExpectError("stumbled");
        ExpectError("stumbled");
    }

    [Fact]
    public void Whoever_turns_to_another_program_holds_nothing_any_more()
    {
        Pointer.ReportPress(default);
        Keys.ReportPress(Key.Shift);
        Frame();
        Assert.True(Pointer.IsDown && Keys.IsHeld(Key.Shift));
        Window.ReportFocus(false);
        Frame();
        Assert.False(Pointer.IsDown || Keys.IsHeld(Key.Shift));
    }
}
