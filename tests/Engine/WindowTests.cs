namespace Kettlorum.Tests.Engine;

public class WindowTests : Stage
{
    [Fact]
    public void Minimising_and_restoring_the_window_are_each_reported_once()
    {
        var changes = new List<bool>();
        Window.MinimisedChanged += _ => throw new InvalidOperationException("stumbled");
        Window.MinimisedChanged += changes.Add;
        foreach (var isMinimised in new[] { false, true, true, false })
            Window.ReportMinimised(isMinimised);
        Assert.Equal([true, false], changes);
        ExpectError("stumbled");
        ExpectError("stumbled");
    }

    [Fact]
    public void Losing_the_focus_releases_the_pointer_and_all_keys()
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
