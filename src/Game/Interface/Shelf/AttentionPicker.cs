namespace Kettlorum.Game.Interface;

/// <summary>
/// Chooses which object on a map may draw attention to itself, in addition to the next day to play. Of all objects that
/// need attention (see <see cref="AttentionRequest"/>), the one with the highest priority is chosen until the player
/// leaves the map. It isn't chosen again before the next day of play (see <see cref="EveningManager"/>). When all have
/// had their turn, none is chosen.
/// </summary>
sealed class AttentionPicker : OnePerScene<AttentionPicker>
{
    const float Glance = .4f;
    const float LookSeconds = 2;

    AttentionRequest? speaker;

    /// <summary>Seconds for which the player could see <see cref="speaker"/>.</summary>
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

/// <summary>Something on a map that can call for the player's attention.</summary>
/// <param name="who">The name under which <see cref="EveningManager"/> saves that it has had its turn.</param>
/// <param name="order">Its priority. The lowest number goes first.</param>
/// <param name="badge">The badge to show when it's chosen. Null if it draws attention in another way.</param>
sealed class AttentionRequest(string who, int order, SceneObject? badge = null) : Component
{
    internal string SaveName { get; set; } = who;
    internal int Rank => order;
    internal bool NeedsAttention { get; set; }

    /// <summary>
    /// True if it needs attention and is visible. Something that isn't on the map today must not take the turn of
    /// others.
    /// </summary>
    internal bool IsEligible => NeedsAttention && (badge?.Parent ?? Object).ActiveInTree;

    /// <summary>
    /// True while it may draw attention to itself. In a scene without an <see cref="AttentionPicker"/>, there's no
    /// limit.
    /// </summary>
    internal bool IsHighlighted => NeedsAttention && (AttentionPicker.Current?.Hears(SaveName) ?? true);

    protected override void LateStep() => badge?.Active = IsHighlighted;
}
