namespace Kettlorum.Game.Interface;

/// <summary>
/// Chooses one object on a map that may draw attention to itself, for example with a badge. The next day to play is
/// always highlighted in addition. Of all objects that need attention (see <see cref="AttentionRequest"/>), the one
/// with the highest priority is chosen until the player leaves the map. After that, it isn't chosen again on the same
/// day of play (see <see cref="EveningManager"/>). When every object has had its turn, none is chosen.
/// </summary>
sealed class AttentionPicker : OnePerScene<AttentionPicker>
{
    const float CheckInterval = .4f;
    const float SecondsToNotice = 2;

    AttentionRequest? chosen;

    /// <summary>How long the player has been able to see the chosen object, in seconds.</summary>
    float secondsSeen;

    protected override void Started() => Every(CheckInterval, Choose);

    void Choose()
    {
        if (secondsSeen >= SecondsToNotice)
            return;
        chosen ??= Scenes
            .FindAll<AttentionRequest>()
            .Where(static request => request.IsEligible && !EveningManager.instance.WasHighlighted(request.SaveName))
            .MinBy(static request => request.Rank);
        if (chosen is null || PopupManager.instance.HasWindows || GuideManager.instance.is_show)
            return;
        secondsSeen += CheckInterval;
        if (secondsSeen >= SecondsToNotice)
            EveningManager.instance.RecordHighlighted(chosen.SaveName);
    }

    internal bool IsChosen(string saveName) => chosen is { NeedsAttention: true } && chosen.SaveName == saveName;
}

/// <summary>
/// A request to draw the player's attention to something on a map, such as a button with a new prize.
/// </summary>
/// <param name="saveName">
/// The name under which <see cref="EveningManager"/> saves that the player's attention was drawn to this today.
/// </param>
/// <param name="order">The priority of the request. The lowest number comes first.</param>
/// <param name="badge">
/// The badge that appears if this request is chosen. Null if attention is drawn in another way.
/// </param>
sealed class AttentionRequest(string saveName, int order, SceneObject? badge = null) : Component
{
    internal string SaveName { get; set; } = saveName;
    internal int Rank => order;
    internal bool NeedsAttention { get; set; }

    /// <summary>
    /// True if the request can be chosen. Its object must be visible: if a hidden one were chosen, nothing on the map
    /// would draw attention.
    /// </summary>
    internal bool IsEligible => NeedsAttention && (badge?.Parent ?? Object).ActiveInTree;

    /// <summary>
    /// True while the object may draw attention to itself. In a scene without an <see cref="AttentionPicker"/>, every
    /// object that needs attention may do so.
    /// </summary>
    internal bool IsHighlighted => NeedsAttention && (AttentionPicker.Current?.IsChosen(SaveName) ?? true);

    protected override void LateStep() => badge?.Active = IsHighlighted;
}
