namespace Kettlorum.Game.Events;

/// <summary>
/// Shows on a label how long a season or another event still lasts, such as "Ends in 6d 23h". The label is empty while
/// there is no event.
/// </summary>
public sealed class UiTextEventRemaining : Component
{
    Label txt_label = null!;

    /// <summary>Finds the event. By default, that is the current season.</summary>
    public Func<GlobalEventManager.EventDTO?> FindEvent { get; init; } =
        static () => GlobalEventManager.instance.GetEvent();

    protected override void Created() => txt_label = Object.GetRequired<Label>();

    protected override void Enabled()
    {
        RealTimer.instance.onTick += Render;
        Render();
    }

    protected override void Disabled()
    {
        if (RealTimer.Exists)
            RealTimer.instance.onTick -= Render;
    }

    void Render() =>
        txt_label.Text =
            FindEvent() is { } now && now.IsAvailable()
                ? $"{new Words("xmas20_event_end")} <color=yellow>{LocalizationManager.instance.GetTimeShort(now.SecondsLeft)}</color>"
                : "";
}
