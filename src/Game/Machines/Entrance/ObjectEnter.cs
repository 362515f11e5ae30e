namespace Kettlorum.Game.Machines;

/// <summary>Something that was bought since the last day: hidden until the day begins, then it makes its entrance.</summary>
public sealed class ObjectEnter : Component
{
    public delegate void OnShowAssets();

    /// <summary>Whether there is an entrance to make.</summary>
    public bool is_enter;

    /// <summary>Hides what is below it. Else it shrinks to nothing.</summary>
    public bool disable_to_hide;

    public event OnShowAssets? onShowAssets;

    public bool is_show { get; private set; }

    /// <summary>The size that it has when it stands there.</summary>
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

    /// <summary>The day begins.</summary>
    public void GameRun()
    {
        ShowAssets();
        Spot?.spot?.IsEnter = false;
        if (Get<Machine>() is { } machine)
            GainSign.Show(machine);
        if (MachineManager.instance.ani_enter_fab is not { } effect)
            return;
        var show = SceneObject.Build("entrance", effect, WorldIso.instance.map_tile);
        show.WorldPosition = Object.WorldPosition + (Get<ObjectPoke>()?.GetCenter() ?? default);
    }
}
