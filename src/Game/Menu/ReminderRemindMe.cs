namespace Kettlorum.Game.Menu;

/// <summary>
/// Shows a badge on a button until the player has looked at what the button opens. The badge comes back the next time
/// the game starts.
/// </summary>
public sealed class ReminderRemindMe : Component
{
    public enum ReminderId
    {
        SaveOnCloud,
    }

    static readonly PerGame<HashSet<ReminderId>> vistos = new(static () => []);

    /// <summary>Raised when the player has looked at something that a badge pointed to.</summary>
    public static event Action? onVistoUpdate;

    public ReminderId reminderId;

    /// <summary>The badge.</summary>
    public required SceneObject obj_reminder;

    AttentionRequest attention = null!; // Set in Created.

    protected override void Created() => attention = Object.Add(new AttentionRequest($"{reminderId}", 8, obj_reminder));

    /// <summary>
    /// True if there is something that the player should look at. On a map, the badge may still be hidden, because only
    /// one badge at a time is shown there.
    /// </summary>
    public bool IsReminding => attention.NeedsAttention;

    public static void SetVisto(ReminderId reminderId)
    {
        if (vistos.Value.Add(reminderId))
            onVistoUpdate.Raise();
    }

    /// <summary>
    /// Returns true if the player has made enough progress to need a backup, but isn't saving to the cloud.
    /// </summary>
    bool NeedRemind() =>
        reminderId == ReminderId.SaveOnCloud
        && GameConfig.ThresholdRemindToSaveOnCloud()
        && !LoginController.IsLogged();

    public void UpdateVisual() => attention.NeedsAttention = !vistos.Value.Contains(reminderId) && NeedRemind();

    protected override void Enabled()
    {
        UpdateVisual();
        onVistoUpdate += UpdateVisual;
    }

    protected override void Disabled() => onVistoUpdate -= UpdateVisual;
}

/// <summary>
/// A component for the object that a badge points to. Removes the badge when the player has seen the object.
/// </summary>
public sealed class ReminderVisto(ReminderRemindMe.ReminderId reminderId, ReminderVisto.VistoAction vistoAction)
    : Component
{
    /// <summary>When the object counts as seen: as soon as it's enabled, or only when it's disabled.</summary>
    public enum VistoAction
    {
        Enable,
        Disable,
    }

    protected override void Enabled() => MarkSeen(VistoAction.Enable);

    protected override void Disabled() => MarkSeen(VistoAction.Disable);

    void MarkSeen(VistoAction action)
    {
        if (action == vistoAction)
            ReminderRemindMe.SetVisto(reminderId);
    }
}
