namespace Kettlorum.Game.Menu;

/// <summary>Puts a mark on a button until the player has looked at what it leads to. It comes back the next time the game starts.</summary>
public sealed class ReminderRemindMe : Component
{
    public enum ReminderId
    {
        SaveOnCloud,
    }

    static readonly PerGame<HashSet<ReminderId>> vistos = new(static () => []);

    /// <summary>One was looked at.</summary>
    public static event Action? onVistoUpdate;

    public ReminderId reminderId;

    /// <summary>The mark.</summary>
    public required SceneObject obj_reminder;

    Call call = null!; // From Created on.

    protected override void Created() => call = Object.Add(new Call($"{reminderId}", 8, obj_reminder));

    /// <summary>Whether it would like to be looked at. On a map others may have the floor.</summary>
    public bool IsReminding => call.Wants;

    public static void SetVisto(ReminderId reminderId)
    {
        if (vistos.Value.Add(reminderId))
            onVistoUpdate.TellEach();
    }

    /// <summary>Whoever has come some way has something to lose.</summary>
    bool NeedRemind() =>
        reminderId == ReminderId.SaveOnCloud
        && GameConfig.ThresholdRemindToSaveOnCloud()
        && !LoginController.IsLogged();

    public void UpdateVisual() => call.Wants = !vistos.Value.Contains(reminderId) && NeedRemind();

    protected override void Enabled()
    {
        UpdateVisual();
        onVistoUpdate += UpdateVisual;
    }

    protected override void Disabled() => onVistoUpdate -= UpdateVisual;
}

/// <summary>Stands on what a mark leads to, and takes the mark away.</summary>
public sealed class ReminderVisto(ReminderRemindMe.ReminderId reminderId, ReminderVisto.VistoAction vistoAction)
    : Component
{
    /// <summary>When the player has seen enough: as soon as it opens, or when it closes.</summary>
    public enum VistoAction
    {
        Enable,
        Disable,
    }

    protected override void Enabled() => See(VistoAction.Enable);

    protected override void Disabled() => See(VistoAction.Disable);

    void See(VistoAction now)
    {
        if (now == vistoAction)
            ReminderRemindMe.SetVisto(reminderId);
    }
}
