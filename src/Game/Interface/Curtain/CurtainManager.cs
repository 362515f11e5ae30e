namespace Kettlorum.Game;

/// <summary>
/// Hides every change of scene. It closes for a scene by name and opens when told, except on scenes that only prepare the next one: it stays
/// closed until those have moved on. Screens begin their work when it has opened.
/// </summary>
public sealed class CurtainManager : OnePerGame<CurtainManager>
{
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

    public event Action? onCurtainClose, onCurtainOpenning, onCurtainOpen;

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
        // On its way to such a scene, it has yet to close.
        var isClosed = State == UiCurtain.CLOSED && screens_loading.Contains(this.screen_name);
        this.screen_name = screen_name;
        curtain.Close(skip: isClosed);
    }

    public void Open()
    {
        if (!screens_loading.Contains(screen_name)) curtain.Open();
    }

    void OnStateEnter(string state)
    {
        State = state;
        switch (state)
        {
            case UiCurtain.CLOSED:
                if (screens_loading.Contains(screen_name) || screens_show_loading.Contains(screen_name)) loading.Active = true;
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
