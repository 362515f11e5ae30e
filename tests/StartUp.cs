namespace Kettlorum.Tests;

/// <summary>
/// The part of the start-up that runs before the player sees anything, for tests that begin after it.
/// </summary>
static class StartUp
{
    /// <summary>Plays a frame so that the managers start, signs the player in, then loads the saves.</summary>
    internal static void SignInAndLoad()
    {
        SignIn();
        Load();
    }

    internal static void SignIn()
    {
        var done = false;
        Loop.RunFrame(.1f);
        LoginController.FirstLogin(_ => LoginController.FirstAuth((_, _) => done = true));
        WaitFor(() => done);
    }

    internal static void Load()
    {
        var loaded = false;
        SaveManager.instance.RegisterOnLoadData(() => loaded = true, priority: 99);
        SaveManager.instance.Load(0);
        WaitFor(() => loaded);
    }

    internal static void WaitFor(Func<bool> done, float seconds = 300)
    {
        for (; !done(); seconds -= .1f)
        {
            Assert.True(seconds > 0, "The condition was never met.");
            Loop.RunFrame(.1f);
        }
    }
}
