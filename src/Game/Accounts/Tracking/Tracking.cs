namespace Kettlorum.Game.Accounts;

/// <summary>
/// The line between the game and those who make it: values that they tune from afar, and reports of what went wrong. It opens when the
/// services have started; without them the game plays on with its own values and reports nothing.
/// </summary>
public sealed partial class Tracking : OnePerGame<Tracking>
{
    bool is_init;

    /// <summary>The services have started.</summary>
    public static bool is_ready { get; private set; }

    protected override void FirstCreated() => is_ready = false;

    /// <summary>Asks to be told when the services are there. Once is enough.</summary>
    public void Init()
    {
        if (is_init)
            return;
        is_init = true;
        CloudServicesResolver.instance.ListenForResolve(OnServicesReady);
    }

    public void OnServicesReady(bool success)
    {
        if (success)
            is_ready = true;
        else
            MyLogger.LogWarning("The services did not start: no reports, and no values from afar.");
    }
}
