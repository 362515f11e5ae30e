namespace Kettlorum.Game.Interface;

/// <summary>
/// Hides every change of scene behind a curtain. For a scene that only prepares the next one, the curtain stays closed.
/// Screens start their work once it has opened.
/// </summary>
public sealed class CurtainManager : OnePerGame<CurtainManager>
{
    /// <summary>
    /// Seconds for which the screen can be dark without the player noticing a delay. After that, a spinner shows that
    /// the game is still running.
    /// </summary>
    const float SecondsUntilSpinner = .5f;

    /// <summary>
    /// Seconds after which a scene is shown even if some of its pictures haven't loaded, because they probably never
    /// will.
    /// </summary>
    const float PictureTimeoutSeconds = 15;

    /// <summary>Scenes that only prepare another one. The player never sees them.</summary>
    public IReadOnlyList<string> screens_loading = [];

    /// <summary>Scenes that take a while to load, so a spinner is shown from the start.</summary>
    public IReadOnlyList<string> screens_show_loading = [];

    /// <summary>The scene for which the curtain last closed.</summary>
    public string screen_name { get; private set; } = "";

    UiCurtain curtain = new();
    SceneObject loading = null!;

    /// <summary>One of the states in <see cref="UiCurtain"/>. Empty before the first change of scene.</summary>
    public string State { get; private set; } = "";

    public event Action? onCurtainClose,
        onCurtainOpenning,
        onCurtainOpen;

    protected override void InstanceCreated()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Curtain });
        curtain = Object.AddChild("curtain").Add(new Curtain());
        loading = Object.AddChild("loading", static root => root.Box().Spinner());
        loading.Active = false;
    }

    protected override void Started() => curtain.onStateEnter += OnStateEnter;

    protected override void InstanceDestroyed() => curtain.onStateEnter -= OnStateEnter;

    public void Close(string screen_name)
    {
        StopRoutines();
        // If the previous scene only prepared this one, the curtain is already closed, unless it's still moving.
        var isClosed = State == UiCurtain.CLOSED && screens_loading.Contains(this.screen_name);
        this.screen_name = screen_name;
        curtain.Close(skip: isClosed);
    }

    public void Open()
    {
        if (!screens_loading.Contains(screen_name))
            StartRoutine(OpenWhenLoaded());
    }

    /// <summary>
    /// Opens the curtain when all pictures are loaded. A scene only requests its pictures when it's first drawn, so
    /// otherwise the guests could appear before the walls.
    /// </summary>
    IEnumerator<object?> OpenWhenLoaded()
    {
        yield return null;
        yield return null;
        for (var waited = 0f; !Pictures.AllReady && waited < PictureTimeoutSeconds; waited += Time.RealDelta)
        {
            if (waited > SecondsUntilSpinner)
                loading.Active = true;
            yield return null;
        }
        curtain.Open();
    }

    void OnStateEnter(string state)
    {
        State = state;
        switch (state)
        {
            case UiCurtain.CLOSED:
                if (screens_loading.Contains(screen_name) || screens_show_loading.Contains(screen_name))
                    loading.Active = true;
                onCurtainClose.Raise();
                break;
            case UiCurtain.OPENING:
                onCurtainOpenning.Raise();
                loading.Active = false;
                break;
            case UiCurtain.OPENED:
                onCurtainOpen.Raise();
                break;
        }
    }
}
