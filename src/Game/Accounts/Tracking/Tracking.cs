namespace Kettlorum.Game.Accounts;

/// <summary>
/// The connection between the game and its developers: remote configuration, and reports of errors. It's available once
/// the services have started. Without them, the game uses its built-in values and reports nothing.
/// </summary>
public sealed partial class Tracking : OnePerGame<Tracking>
{
    bool is_init;

    /// <summary>True once the services have started.</summary>
    public static bool is_ready { get; private set; }

    protected override void InstanceCreated() => is_ready = false;

    /// <summary>Starts waiting for the services. Further calls do nothing.</summary>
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
            Engine.Log.Warn(
                "The online services aren't available, so the game uses its built-in configuration and reports no errors."
            );
    }
}
