namespace Kettlorum.Game.Events;

/// <summary>A tab of the season's window: its page, and a badge with the number of prizes to take there.</summary>
public sealed class PopupGlobalEventWelcomeMainTab : Component
{
    SceneObject? badge;

    public required SceneObject content { get; init; }
    public required Func<int> Waiting { get; init; }

    public bool IsActive => content.Active;

    public void Activate(bool active) => content.Active = active;

    internal void Refresh()
    {
        var count = Waiting();
        badge?.Destroy();
        badge =
            count == 0 ? null : Object.Nine("badge", width: 28, height: 28, x: Object.Size.X / 2 - 10, y: 22).Object;
        badge?.Display($"{count}", 15);
    }
}
