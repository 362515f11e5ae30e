namespace Kettlorum.Game.Interface;

/// <summary>
/// Chooses one object on a map that may draw attention to itself, for example with a badge. The next day to play is
/// always highlighted in addition. Of all objects that need attention (see <see cref="AttentionRequest"/>), the one
/// with the highest priority is chosen until the player leaves the map. After that, it isn't chosen again on the same
/// day of play (see <see cref="EveningManager"/>). When every object has had its turn, none is chosen.
/// </summary>
sealed class AttentionPicker : OnePerScene<AttentionPicker>
{
    const float Glance = .4f;
    const float LookSeconds = 2;

    AttentionRequest? speaker;

    /// <summary>How long the player has been able to see the chosen object, in seconds.</summary>
    float seen;

    protected override void Started() => Every(Glance, Choose);

    void Choose()
    {
        if (seen >= LookSeconds)
            return;
        speaker ??= Scenes
            .FindAll<AttentionRequest>()
            .Where(static call => call.IsEligible && !EveningManager.instance.WasHighlighted(call.SaveName))
            .MinBy(static call => call.Rank);
        if (speaker is null || PopupManager.instance.HasWindows || GuideManager.instance.is_show)
            return;
        seen += Glance;
        if (seen >= LookSeconds)
            EveningManager.instance.RecordHighlighted(speaker.SaveName);
    }

    internal bool Hears(string who) => speaker is { NeedsAttention: true } && speaker.SaveName == who;
}

/// <summary>
/// A request to draw the player's attention to something on a map, such as a button with a new prize.
/// </summary>
/// <param name="who">
/// The name under which <see cref="EveningManager"/> saves that the player's attention was drawn to this today.
/// </param>
/// <param name="order">The priority of the request. The lowest number comes first.</param>
/// <param name="badge">
/// The badge that appears if this request is chosen. Null if attention is drawn in another way.
/// </param>
sealed class AttentionRequest(string who, int order, SceneObject? badge = null) : Component
{
    internal string SaveName { get; set; } = who;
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
    internal bool IsHighlighted => NeedsAttention && (AttentionPicker.Current?.Hears(SaveName) ?? true);

    protected override void LateStep() => badge?.Active = IsHighlighted;
}
