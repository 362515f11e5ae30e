namespace Kettlorum.Game.Interface;

/// <summary>
/// Hides every change of scene. It closes for a scene by name and opens when told, except on scenes that only prepare the next one: it stays
/// closed until those have moved on. Screens begin their work when it has opened.
/// </summary>
public sealed class CurtainManager : OnePerGame<CurtainManager>
{
    /// <summary>Seconds of darkness in which nobody misses anything. After them a player wants to see that the game is at work.</summary>
    const float Unnoticed = .5f;

    /// <summary>Seconds after which a scene is shown although pictures are still missing: something must be wrong with them.</summary>
    const float Patience = 15;

    /// <summary>Scenes that prepare another. Nobody sees them.</summary>
    public IReadOnlyList<string> screens_loading = [];

    /// <summary>Scenes that take a moment to load, so that the player is told.</summary>
    public IReadOnlyList<string> screens_show_loading = [];

    /// <summary>The scene that it closed for last.</summary>
    public string screen_name { get; private set; } = "";

    UiCurtain curtain = new();
    SceneObject loading = null!;

    /// <summary>One of <see cref="UiCurtain"/>'s; empty before the first change of scene.</summary>
    public string State { get; private set; } = "";

    public event Action? onCurtainClose,
        onCurtainOpenning,
        onCurtainOpen;

    protected override void FirstCreated()
    {
        Object.Add(new SortGroup { SortOrder = InterfaceOrder.Curtain });
        curtain = Object.Child("curtain").Add(new Curtain());
        loading = Object.Child("loading", static root => root.Box().Spinner());
        loading.Active = false;
    }

    protected override void Started() => curtain.onStateEnter += OnStateEnter;

    protected override void Gone() => curtain.onStateEnter -= OnStateEnter;

    public void Close(string screen_name)
    {
        StopRoutines();
        // On its way to such a scene, it has yet to close.
        var isClosed = State == UiCurtain.CLOSED && screens_loading.Contains(this.screen_name);
        this.screen_name = screen_name;
        curtain.Close(skip: isClosed);
    }

    public void Open()
    {
        if (!screens_loading.Contains(screen_name))
            Run(OpenWhenPainted());
    }

    /// <summary>A scene asks for its pictures when it is first drawn. That happens behind the curtain, or its walls would come after its guests.</summary>
    IEnumerator<object?> OpenWhenPainted()
    {
        yield return null;
        yield return null;
        for (var waited = 0f; !Pictures.AllReady && waited < Patience; waited += Time.RealDelta)
        {
            if (waited > Unnoticed)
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
                onCurtainClose.TellEach();
                break;
            case UiCurtain.OPENING:
                onCurtainOpenning.TellEach();
                loading.Active = false;
                break;
            case UiCurtain.OPENED:
                onCurtainOpen.TellEach();
                break;
        }
    }
}
