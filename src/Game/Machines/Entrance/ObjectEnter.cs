namespace Kettlorum.Game.Machines;

/// <summary>
/// Makes an object that was bought since the last day appear with an effect when the day begins. Until then, the object
/// is hidden.
/// </summary>
public sealed class ObjectEnter : Component
{
    public delegate void OnShowAssets();

    /// <summary>True if the object was bought since the last day, and hasn't appeared yet.</summary>
    public bool is_enter;

    /// <summary>If true, the object is hidden by deactivating its children. If false, its scale is set to 0.</summary>
    public bool disable_to_hide;

    public event OnShowAssets? onShowAssets;

    public bool is_show { get; private set; }

    /// <summary>The object's scale while it is visible.</summary>
    Vector2 size = Vector2.One;

    ObjectSpot? Spot => Get<ObjectSpot.ObjectSpotChild>()?.spot;

    protected override void Started()
    {
        if (is_enter && DayKind.Today.IsWorkingDay)
        {
            GenericLogic.onGameRun += GameRun;
            HideAssets();
            return;
        }
        is_show = true;
        onShowAssets?.Invoke();
    }

    protected override void Destroyed() => GenericLogic.onGameRun -= GameRun;

    public void HideAssets() => SetShown(false);

    public void ShowAssets()
    {
        SetShown(true);
        is_show = true;
        onShowAssets?.Invoke();
    }

    void SetShown(bool shown)
    {
        if (disable_to_hide)
            foreach (var child in Object.Children)
                child.Active = shown;
        else
        {
            if (!shown)
                size = Object.Scale;
            Object.Scale = shown ? size : default;
        }
        Spot?.empty_spot?.Active = !shown;
        Spot?.base_spot?.Active = shown;
    }

    /// <summary>Called when the day begins. Makes the object appear.</summary>
    public void GameRun()
    {
        ShowAssets();
        Spot?.spot?.IsEnter = false;
        if (Get<Machine>() is { } machine)
            GainSign.Show(machine);
        if (MachineManager.instance.ani_enter_fab is not { } effect)
            return;
        var entrance = SceneObject.Build("entrance", effect, WorldIso.instance.map_tile);
        entrance.WorldPosition = Object.WorldPosition + (Get<ObjectPoke>()?.GetCenter() ?? default);
    }
}
