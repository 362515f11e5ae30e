namespace Kettlorum.Game.Day;

/// <summary>The modifiers that apply to the player.</summary>
public partial class OmniPlayer
{
    /// <summary>The ids of the modifiers, including the rules of the day itself.</summary>
    public List<string> active_modifiers = [];

    /// <summary>The rule that the player has broken, which ended the day. Null if none is broken.</summary>
    public string? failed_rule { get; set; }

    public virtual bool HasModifier(string id) => active_modifiers.Contains(id);

    public void ResetFailRule() => failed_rule = null;

    public void SetFailRule(string rule) => failed_rule = rule;

    public void GetActiveModifiers()
    {
        var activeIds = ModifiersManager.instance.GetActiveModifiersIds();
        active_modifiers = TokenEventManager.instance.IsAvailable()
            ? activeIds.FindAll(id => !DayModifiers.IsSuppressed(id, activeIds, DayKind.Today))
            : [];
    }

    public void AddActiveRulesToModifiers()
    {
        failed_rule = null;
        active_modifiers.AddRange(DayKind.Today.Rules);
    }

    public void OnUsedTrashcan() => BreakRule(ModifierIds.Trashless);

    public void OnClientLost() => BreakRule(ModifierIds.EverybodyServed);

    void BreakRule(string rule)
    {
        if (!HasModifier(rule))
            return;
        failed_rule = rule;
        GenericLogic.instance.ManualGameStop(rule);
        // Stops new guests from coming, as if the time were up.
        OnTrackComplete(new() { trigger_id = "stop-game-timeout" });
    }
}
